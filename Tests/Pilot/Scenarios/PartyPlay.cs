using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Four players whom the server brings together play two against two, and change their balls after every stroke.</summary>
sealed class PartyPlay : SharedRound
{
    public override string Name => "switch";

    public override string Summary => "four games, a process each, play a switch match";

    protected override int Games => 4;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE;

    protected override float LongestRound => 1200f;

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        Move(pilot);
        Network.Send(new sGAME_REQ_PARTY_READY { isReady = true });
    }

    /// <summary>By party and ball, as the order of the members is the same everywhere.</summary>
    protected override string Card => string.Join("; ", new[] { eSLOT_TEAM.RED_SLOT, eSLOT_TEAM.BLUE_SLOT }
        .Select(static slot => Room.GetParty((int)slot)!)
        .Select(static party => $"{party.roundResult.shotCount} strokes ({string.Join(", ", party.RecordList.Select(static ball => string.Join("+", ball.shotRecord.HoleRecordsList.Select(static hole => hole.mShotCount))))})"));
}
