/*
 * Holds the one set of card battle tables and lists their loaders, which ConfigManager::Init
 * appends to its own before it requests any text.
 */
#include "config/client/CardTables.h"

namespace RQFramework {

CardTables& CardTables::Instance() {
    static CardTables instance;
    return instance;
}

std::vector<config::TableLoader> CardTables::Loaders() {
    return {LoadInto(DicRole),
            LoadInto(DicCards),
            LoadInto(DicSences),
            LoadInto(DicDecree),
            LoadInto(DicSkEff, DicEffect),
            LoadInto(DicPrivilege),
            LoadInto(DicPredict),
            LoadInto(DicDifficulty),
            LoadInto(DicFightBat)};
}

}  // namespace RQFramework
