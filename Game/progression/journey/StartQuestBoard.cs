namespace Plumefrolic;

/// <summary>A stop of the journey, in one of its laps.</summary>
public sealed class StartQuestBoard
{
    [ExcelKey("ROUND")] public int round;
    [ExcelKey("BOARD")] public int board;

    /// <summary>One of these is to do there.</summary>
    [ExcelKey("MISSION_GROUP")] public int missionGroup;

    /// <summary>It pays more than the others.</summary>
    [ExcelKey("SPECIAL_EVENT")] public bool isSpecialEvent;

    /// <summary>What it pays is shown for the whole way. Nobody rolls past it.</summary>
    [ExcelKey("GOAL")] public bool isGoal;

    /// <summary>Here, the journey ends.</summary>
    [ExcelKey("MISSION_END")] public bool isCompleteMission;
}
