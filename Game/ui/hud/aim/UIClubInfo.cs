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
        m_sClubLeft.Active = m_sClubRight.Active = Golfer is { MayAim: true }; // other players choose their own clubs
        if (clubType == m_eClubType) return;
        m_eClubType = clubType;
        UIUtil.ChangeSprite(PathData.IMAGE_INGAME_PATH, CConst.CLUBTYPESPRITENAME[(int)clubType], m_sClubSprite);
        m_sClubLabel.text = CConst.CLUBTYPEUISHORTSTRING[(int)clubType];
    }

    /// <summary>Selects the next longer club.</summary>
    public void ClubLeftButtonAction() => Change(longer: true);

    public void ClubRightButtonAction() => Change(longer: false);

    protected override void OnFrame()
    {
        bool longer = Input.Pressed(Key.Up);
        if ((longer || Input.Pressed(Key.Down)) && AcceptsKeys) Change(longer);
    }

    static void Change(bool longer)
    {
        if (Golfer is not { MayAim: true, PlayerState: <= PLAYERSTATE.PS_AIM } golfer) return;
        bool putted = golfer.IsPutting();
        if (!(longer ? golfer.SetClubUp() : golfer.SetClubDown())) return;
        CameraManager eye = Eye;
        if (golfer.IsPutting() != putted && eye.IsQuarterViewCam) eye.Restart(nameof(QuarterViewCamera)); // putts have their own map
        eye.CurrentCam?.SendAim();
        SoundManager.Instance?.PlayGameSE("SE_ingame_club_change", 1f);
    }
}
