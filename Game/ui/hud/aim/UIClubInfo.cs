namespace Plumefrolic;

/// <summary>The golfer's current club, with buttons to change it.</summary>
public sealed class UIClubInfo : UIGameBase
{
    public Image m_sClubSprite;
    public Q4Text m_sClubLabel;
    public SceneObject m_sClubLeft;
    public SceneObject m_sClubRight;

    eCLUB_TYPE m_eClubType = eCLUB_TYPE.CT_MAX;

    public void SetClub(eCLUB_TYPE clubType)
    {
        m_sClubLeft.Active = m_sClubRight.Active = Golfer is { CanAim: true }; // other players choose their own clubs
        if (clubType == m_eClubType) return;
        m_eClubType = clubType;
        UIUtil.ChangeSprite(PathData.IMAGE_INGAME_PATH, CConst.CLUBTYPESPRITENAME[(int)clubType], m_sClubSprite);
        m_sClubLabel.text = CConst.CLUBTYPEUISHORTSTRING[(int)clubType];
    }

    /// <summary>Selects the next longer club.</summary>
    public void ClubLeftButtonAction() => Change(isLonger: true);

    public void ClubRightButtonAction() => Change(isLonger: false);

    protected override void OnFrame()
    {
        bool isLonger = Input.Pressed(Key.Up);
        if ((isLonger || Input.Pressed(Key.Down)) && AcceptsKeys) Change(isLonger);
    }

    static void Change(bool isLonger)
    {
        if (Golfer is not { CanAim: true, PlayerState: <= PLAYERSTATE.PS_AIM } golfer) return;
        bool wasPutting = golfer.IsPutting();
        if (!(isLonger ? golfer.SetClubUp() : golfer.SetClubDown())) return;
        CameraManager cameraManager = RoundCamera;
        // putts have their own map
        if (golfer.IsPutting() != wasPutting && cameraManager.IsQuarterViewCam) cameraManager.Restart(nameof(QuarterViewCamera));
        cameraManager.CurrentCam?.SendAim();
        SoundManager.Instance?.PlayGameSE("SE_ingame_club_change", 1f);
    }
}
