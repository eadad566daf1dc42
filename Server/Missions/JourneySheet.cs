namespace Plumefrolic.Server;

/// <summary>Where a player stands on the journey.</summary>
sealed class JourneySheet
{
    public eORB_JOURNEY_STATE State { get; set; } = eORB_JOURNEY_STATE.eORB_JOURNEY_DICE;

    public int Lap { get; set; } = 1;

    /// <summary>0 before the first roll.</summary>
    public int Stop { get; set; }

    /// <summary>What is to do there; 0 when it is done, and the die may be rolled.</summary>
    public int Mission { get; set; }

    public int Count { get; set; }

    public DICE_MISSION_CLIENT_INFO Told => new() { round = (byte)Lap, board = (byte)Stop, missionId = Mission, missionCount = Count };
}
