namespace Plumefrolic.Pilot;

/// <summary>Both players have opened their own room before one of them invites the other.</summary>
sealed class TwoHosts : FriendlyMatch
{
    public override string Name => "hosts";

    public override string Summary => "two real games: each in a room of its own, until one follows the other";

    protected override bool CutsOff => false;

    protected override void Follow(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
        base.Follow(pilot);
    }
}
