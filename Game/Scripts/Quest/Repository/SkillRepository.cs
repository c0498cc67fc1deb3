namespace NSQuest;

using NSCopperKettle.Repository;
using NSQuest.Model;

public sealed class SkillRepository : JsonRepository<SkillRepository, SkillModel>
{
    protected override string JsonFile() => "Quest/Skill.json";
}
