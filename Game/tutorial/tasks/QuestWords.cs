using System.Collections.Immutable;
using static Plumefrolic.eQUEST_TYPE;

namespace Plumefrolic;

/// <summary>How a task names what it asks for.</summary>
static class QuestWords
{
    public static string ValueOf(QuestData step) => step.mType switch
    {
        HOLE_SCORE or CONTINUE_HOLE_SCORE => Word(CConst.QUESTHOLESCORETEXT, -step.mValue),
        IMPACT_SHOT => Word(CConst.QUESTIMPACTSHOTTEXT, step.mValue),
        _ => step.m_strValue,
    };

    static string Word(ImmutableArray<string> keys, int index) =>
        index >= 0 && index < keys.Length && keys[index] != "" ? CTextData.GetText(keys[index]) : "";
}
