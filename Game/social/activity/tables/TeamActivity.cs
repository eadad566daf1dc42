namespace Plumefrolic;

/// <summary>A job at a place of the campus, with its requirements; 0 for none.</summary>
public sealed class TeamActivity
{
    [ExcelKey("PLACE_TYPE")] public eCAMPUS_PLACE m_activityPlaceType;

    /// <summary>The first job of a place has the number 1000 * place + 1001. The others follow without a gap.</summary>
    [ExcelKey("ACTIVITY_ID")] public int m_activityId;

    [ExcelKey("ACTIVITY_NAME")] public string m_activityName = "";
    [ExcelKey("POW")] public int m_requiredPower;
    [ExcelKey("CON")] public int m_requiredControl;
    [ExcelKey("IMP")] public int m_requiredImpact;
    [ExcelKey("MEN")] public int m_requiredMental;
    [ExcelKey("PUT")] public int m_requiredPutt;
    [ExcelKey("CHAR_LEVEL")] public int m_requiredCharLevel;
    [ExcelKey("ACTIVITY_TIME")] public int m_activityMinute;

    /// <summary>The duration as text.</summary>
    public string Duration => Math.DivRem(m_activityMinute, 60) switch
    {
        (0, var minutes) => CTextData.GetTextFormat("MESSAGE_TIME_MIN", minutes),
        (var hours, 0) => CTextData.GetTextFormat("MESSAGE_TIME_HOUR", hours),
        var (hours, minutes) => CTextData.GetTextFormat("TIME_2", hours, minutes),
    };

    public enum eREQUIRED_VALUE_TYPE
    {
        POWER,
        CONTROL,
        IMPACT,
        MENTAL,
        PUTT,
        LEVEL,
        MAX,
    }

    public int GetRequiredValue(eREQUIRED_VALUE_TYPE kind) => kind switch
    {
        eREQUIRED_VALUE_TYPE.POWER => m_requiredPower,
        eREQUIRED_VALUE_TYPE.CONTROL => m_requiredControl,
        eREQUIRED_VALUE_TYPE.IMPACT => m_requiredImpact,
        eREQUIRED_VALUE_TYPE.MENTAL => m_requiredMental,
        eREQUIRED_VALUE_TYPE.PUTT => m_requiredPutt,
        _ => m_requiredCharLevel,
    };
}
