namespace Plumefrolic;

/// <summary>
/// The open invitational during a season of the league. A friend's golfer takes the last place in the team, instead of the player's own.
/// </summary>
public sealed class UI_SingleLeague : UI_OpenInvitational
{
    protected override void ShowMain()
    {
        base.ShowMain();
        if (this == null) return;
        // the course of a new week may be for a single golfer
        if (Invitational.GetTeam().Count < 2) Windows.ChangeMenu(eMENU_MODE.TOUR_OPEN_INVITATIONAL);
        else if (League.Guest is null) OnClickChangeCharacter();
    }

    protected override void ShowTeam()
    {
        base.ShowTeam();
        m_changeCharacterButton.Active = true;
    }

    /// <summary>Lets the player choose a friend's golfer.</summary>
    public override void OnClickChangeCharacter() => Windows.ShowFriendCharacterUsePopup();

    public override void OnExit()
    {
        League.Guest = null;
        base.OnExit();
    }
}
