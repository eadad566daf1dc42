namespace Plumefrolic;

/// <summary>
/// The open invitational with a friend's golfer in the last place of the team, while a season of the league runs. The player's own one
/// stays at home for that round.
/// </summary>
public sealed class UI_SingleLeague : UI_OpenInvitational
{
    protected override void ShowMain()
    {
        base.ShowMain();
        if (this == null) return;
        // another week has begun, on a course for one
        if (Invitational.GetTeam().Count < 2) Windows.ChangeMenu(eMENU_MODE.TOUR_OPEN_INVITATIONAL);
        else if (League.Guest is null) OnClickChangeCharacter();
    }

    protected override void ShowTeam()
    {
        base.ShowTeam();
        m_changeCharacterButton.Active = true;
    }

    /// <summary>Lets the player choose whose golfer comes along.</summary>
    public override void OnClickChangeCharacter() => Windows.ShowFriendCharacterUsePopup();

    public override void OnExit()
    {
        League.Guest = null;
        base.OnExit();
    }
}
