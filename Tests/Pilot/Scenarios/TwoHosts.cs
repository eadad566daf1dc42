namespace Plumefrolic.Pilot;

/// <summary>Both players have opened their own room before one of them invites the other.</summary>
sealed class TwoHosts : FriendlyMatch
{
    public override string Name => "hosts";

    public override string Summary => "two games: each has opened a room, until one joins the other's";

    protected override bool DisconnectsGuest => false;

    protected override void JoinHost(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
        base.JoinHost(pilot);
    }
}
