namespace Plumefrolic;

/// <summary>The booth's picture in its frame, ready to go out.</summary>
public sealed class UIShareScreenShotPopup : UIPopupBase
{
    public UIRect photoFrame;
    public TextureImage mScreenShot;
    public Image mMatchEmblem;
    public Q4Text mNicknameText;
    public Q4Text mGradeText;
    public Q4Text mDateText;
    public SceneObject mSnsRewardNoti;
    public Q4Text mSnsRewardNotiText;

    /// <summary>It may take a moment to come, and nobody gets it twice.</summary>
    bool isRewardAsked;

    static bool IsPaid => UIWindowManager.Instance?.GetMenu<UIShareScreenShot>()?.IsSnsReward == true
        && !CostumeSlotMachineManager.Instance.m_bIsReceiveSnsReward;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        mScreenShot.Texture = AlbumPhoto.Load(UIShareScreenShot.PictureFile);
        eMATCH_GRADE grade = Matches.mMatchInfo?.grade ?? eMATCH_GRADE.TRAINEE;
        UI_MatchModeEmblem.Show(mMatchEmblem, grade);
        mNicknameText.text = Login.teamName;
        mGradeText.text = CUtil.GetCharGradeStr(grade);
        DateTime now = Clock.Now;
        mDateText.text = $"{now.Year}.{now.Month}.{now.Day}";
        mSnsRewardNoti.Active = IsPaid;
        mSnsRewardNotiText.TextKey = UIShareScreenShot.RewardText;
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        mSnsRewardNotiText.TextKey = UIShareScreenShot.RewardText;
    }

    /// <summary>What the first shared picture brings comes by letter.</summary>
    public override void OnExit()
    {
        base.OnExit();
        if (mSnsRewardNoti.Active && CostumeSlotMachineManager.Instance.m_bIsReceiveSnsReward)
            UIWindowManager.Instance?.ShowInstancePopup("COSTUME_MACHINE_MESSAGE_1");
    }

    public void OnClickShare()
    {
        FramedPicture.Share(photoFrame, "APP_INVITATION_CHARACTER");
        if (!IsPaid || isRewardAsked) return;
        isRewardAsked = true;
        Network.GAME_REQ_SNS_REWARD().Await(refused: () => isRewardAsked = false);
    }
}

static class BoothWindows
{
    public static UIPopupBase? ShowCharacterScreenShotPopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_ShareScreenshot");
}
