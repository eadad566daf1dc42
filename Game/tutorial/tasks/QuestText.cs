using System.Collections.Immutable;
using static Plumefrolic.eQUEST_TYPE;

namespace Plumefrolic;

/// <summary>The text for the value of a task.</summary>
static class QuestText
{
    public static string ValueOf(QuestData step) => step.mType switch
    {
        HOLE_SCORE or CONTINUE_HOLE_SCORE => Word(CConst.QUESTHOLESCORETEXT, -step.mValue),
        IMPACT_SHOT => Word(CConst.QUESTIMPACTSHOTTEXT, step.mValue),
        NEAR_PIN => $"{Units.GetDistance(step.mValue):0.#}",
        READY_SHOT => $"{step.mValue + 1}",
        ROUND_EQUIP => CTextData.GetText(Items.GetItem(step.mValue).name),
        SKILL_USE when step.mValue > 0 => NameOf((SKILL)step.mValue),
        POWER_SHOT_USE or POWER_SHOT_FAIL => NameOf(SKILL.OVERSWINGSHOT),
        _ => step.m_strValue,
    };

    static string NameOf(SKILL skill) => CSkillData.Instance.GetSkill(skill) is { } info ? CTextData.GetText(info.m_sSkillName) : "";

    static string Word(ImmutableArray<string> keys, int index) =>
        index >= 0 && index < keys.Length && keys[index] != "" ? CTextData.GetText(keys[index]) : "";
}
