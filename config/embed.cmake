# Writes a source file that carries every table of a folder: the assembler copies the texts, which costs no compile
# time.   cmake -D FOLDER=... -D OUTPUT=... -P embed.cmake
file(GLOB tables ${FOLDER}/*.json)
foreach(table ${tables})
  get_filename_component(name ${table} NAME_WE)
  string(APPEND texts "asm(\".pushsection .rodata\\ntable_${name}: .incbin \\\"${table}\\\"\\n"
                      "table_${name}_end: .byte 0\\n.popsection\");\n")
  string(APPEND names "extern const char table_${name}[], table_${name}_end[];\n")
  string(APPEND list "    {\"${name}\", {table_${name}, table_${name}_end}},\n")
endforeach()
file(CONFIGURE OUTPUT ${OUTPUT}.new CONTENT [[
#include "config/store/BuiltInTables.h"

@texts@
extern "C" {
@names@}

std::span<const config::BuiltInTable> config::BuiltInTables() {
    static const config::BuiltInTable tables[] = {
@list@    };
    return tables;
}
]] @ONLY)
file(RENAME ${OUTPUT}.new ${OUTPUT})
file(TOUCH ${OUTPUT})
