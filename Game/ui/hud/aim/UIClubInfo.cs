namespace Plumefrolic;

/// <summary>The club in the golfer's hands, how far it reaches, and the way to the others.</summary>
public sealed class UIClubInfo : UIGameBase, IFollowsChanges
{
    static readonly string[] Icons = ["Icons/club-driver", "Icons/club-wood", "Icons/club-iron", "Icons/club-wedge", "Icons/club-putter"];

    public Image m_sClubSprite;
    public Q4Text m_sClubLabel;
    public Q4Text m_sDistance;
    public SceneObject m_sClubLeft;
    public SceneObject m_sClubRight;

    eCLUB_TYPE m_eClubType = eCLUB_TYPE.CT_MAX;
    int reach = -1;

    public void SetClub(eCLUB_TYPE clubType)
    {
        m_sClubLeft.Active = m_sClubRight.Active = Golfer is { MayAim: true }; // others choose for themselves
        ShowReach();
        if (clubType == m_eClubType) return;
        m_eClubType = clubType;
        m_sClubSprite.Sprite = Assets.Load<Sprite>(Icons[(int)CUtil.GetClubGroup(clubType)]);
        m_sClubLabel.text = CTextData.GetText($"CLUB_{clubType.ToString()[3..]}");
    }

    /// <summary>Players change the unit in the middle of a round, too.</summary>
    void IFollowsChanges.Refresh()
    {
        reach = -1;
        ShowReach();
    }

    void ShowReach()
    {
        CUnitManager units = Units;
        int distance = (int)MathF.Round(units.GetDistance(Golfer?.GetClubDist() ?? 0f));
        if (distance != reach) m_sDistance.text = $"{reach = distance} {units.GetDistanceUnitString()}";
    }

    /// <summary>To the next longer club.</summary>
    public void ClubLeftButtonAction() => Change(longer: true);

    public void ClubRightButtonAction() => Change(longer: false);

    protected override void OnFrame()
    {
        bool longer = Input.Pressed(Key.Up);
        if ((longer || Input.Pressed(Key.Down)) && HearsKeys) Change(longer);
    }

    static void Change(bool longer)
    {
        if (Golfer is not { MayAim: true } golfer) return;
        bool putted = golfer.IsPutting();
        if (!(longer ? golfer.SetClubUp() : golfer.SetClubDown())) return;
        CameraManager eye = Eye;
        if (golfer.IsPutting() != putted && eye.IsQuarterViewCam) eye.Restart(nameof(QuarterViewCamera)); // a putt has a map of its own
        eye.CurrentCam?.TellAim();
        SoundManager.Instance?.PlayGameSE("SE_ingame_club_change", 1f);
    }
}
