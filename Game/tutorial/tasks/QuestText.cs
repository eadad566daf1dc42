using System.Collections.Immutable;
using static Plumefrolic.eQUEST_TYPE;

namespace Plumefrolic;

/// <summary>The text for the value of a task.</summary>
static class QuestText
{
    public static string GetValueText(QuestData step) => step.mType switch
    {
        HOLE_SCORE or CONTINUE_HOLE_SCORE => GetWord(CConst.QUESTHOLESCORETEXT, -step.mValue),
        IMPACT_SHOT => GetWord(CConst.QUESTIMPACTSHOTTEXT, step.mValue),
        NEAR_PIN => $"{DistanceUnits.GetDistance(step.mValue):0.#}",
        READY_SHOT => $"{step.mValue + 1}",
        ROUND_EQUIP => CTextData.GetText(Items.GetItem(step.mValue).name),
        SKILL_USE when step.mValue > 0 => GetSkillName((SKILL)step.mValue),
        POWER_SHOT_USE or POWER_SHOT_FAIL => GetSkillName(SKILL.OVERSWINGSHOT),
        _ => step.m_strValue,
    };

    static string GetSkillName(SKILL skill) => CSkillData.Instance.GetSkill(skill) is { } info ? CTextData.GetText(info.m_sSkillName) : "";

    static string GetWord(ImmutableArray<string> keys, int index) =>
        index >= 0 && index < keys.Length && keys[index] != "" ? CTextData.GetText(keys[index]) : "";
}
