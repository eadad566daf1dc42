namespace Plumefrolic;

/// <summary>A stop of the journey, in one of its laps.</summary>
public sealed class StartQuestBoard
{
    [ExcelKey("ROUND")] public int round;
    [ExcelKey("BOARD")] public int board;

    /// <summary>The group from which its mission is chosen.</summary>
    [ExcelKey("MISSION_GROUP")] public int missionGroup;

    /// <summary>Whether it pays more than the others.</summary>
    [ExcelKey("SPECIAL_EVENT")] public bool isSpecialEvent;

    /// <summary>Whether its prize is shown in the overview. No roll leads past it.</summary>
    [ExcelKey("GOAL")] public bool isGoal;

    /// <summary>Whether the journey ends here.</summary>
    [ExcelKey("MISSION_END")] public bool isCompleteMission;
}
