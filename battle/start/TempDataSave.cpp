/*
 * Makes the shared battle state when it is first asked for.
 */
#include "battle/start/TempDataSave.h"

TempDataSave& TempDataSave::Instance() {
    static TempDataSave data;
    return data;
}
