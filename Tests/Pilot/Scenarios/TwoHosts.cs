namespace Plumefrolic.Pilot;

/// <summary>Both have opened the room for two before one of them asks.</summary>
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
