// Buffs do nothing until somebody has written them; delete this file then.
#include "battle/maze/buffs/BuffManager.h"

#define NOT_YET __attribute__((weak))

namespace maze {

NOT_YET BuffManager::~BuffManager() {}
NOT_YET void BuffManager::SetBuff(const config::Skills&, bool) {}
NOT_YET void BuffManager::ApplyHitOrAtkBuff(BuffTriggerType, int) {}
NOT_YET void BuffManager::CheckEnemyHitOrDieBuff(StatusC&, bool) {}
// Null means that no such buff is active, just as the zeros and the empty stats below add nothing
// to a unit.
NOT_YET BuffData* BuffManager::IsExistBuff(BuffType, bool, const Vec2*) { return nullptr; }
NOT_YET void BuffManager::SpawnSetBuffByOldMainBuff() {}
NOT_YET float BuffManager::GetSkillToBuffAdd(int) const { return 0; }
NOT_YET float BuffManager::GetSkillExtraAOERange(int) const { return 0; }
NOT_YET BaseHData BuffManager::Stats() const { return {}; }
NOT_YET void BuffManager::BrokenShieldDamage(const config::Buff&) {}
NOT_YET void BuffManager::AddMissBuffEffect() {}
NOT_YET void BuffManager::OnUpdate(float) {}

}  // namespace maze
