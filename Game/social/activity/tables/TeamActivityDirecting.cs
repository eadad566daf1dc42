namespace Plumefrolic;

/// <summary>How golfers look while they do a job. Times are in seconds.</summary>
public sealed class TeamActivityDirecting
{
    [ExcelKey("ACTIVITY_ID")] public int m_activityId;

    /// <summary>Whether the object that they work with moves along with them.</summary>
    [ExcelKey("OBJECT_STICK")] public bool m_isAttachedToCharacter;

    [ExcelKey("IDLE")] public int m_idleDurationTime = 3;
    [ExcelKey("ACTION")] public int m_actionDurationTime = 5;

    /// <summary>0 for golfers who stay in place.</summary>
    [ExcelKey("MOVE_SPEED")] public int m_moveSpeed = 1;

    [ExcelKey("DROP_SOUND")] public string m_startSound = "";
}
