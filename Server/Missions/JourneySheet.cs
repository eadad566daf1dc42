namespace Plumefrolic.Server;

/// <summary>A player's position on the journey.</summary>
sealed class JourneySheet
{
    public eORB_JOURNEY_STATE State { get; set; } = eORB_JOURNEY_STATE.eORB_JOURNEY_DICE;

    public int Lap { get; set; } = 1;

    /// <summary>0 before the first roll of the die.</summary>
    public int Stop { get; set; }

    /// <summary>The mission at this stop; 0 if it is completed, and the player can roll the die.</summary>
    public int Mission { get; set; }

    public int Count { get; set; }

    public DICE_MISSION_CLIENT_INFO Info => new() { round = (byte)Lap, board = (byte)Stop, missionId = Mission, missionCount = Count };
}
