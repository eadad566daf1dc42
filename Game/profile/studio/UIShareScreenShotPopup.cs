namespace Plumefrolic;

/// <summary>Shows the booth's picture in a frame, ready to be shared.</summary>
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

    /// <summary>Whether the reward has been requested. Prevents a second request before the answer arrives.</summary>
    bool isRewardRequested;

    static bool IsRewardAvailable => UIWindowManager.Instance?.GetMenu<UIShareScreenShot>()?.IsSnsReward == true
        && !SlotMachine.m_bIsReceiveSnsReward;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        mScreenShot.Texture = AlbumPhoto.LoadPicture(UIShareScreenShot.PictureFile);
        eMATCH_GRADE grade = Matches.mMatchInfo?.grade ?? eMATCH_GRADE.TRAINEE;
        UI_MatchModeEmblem.Show(mMatchEmblem, grade);
        mNicknameText.text = Login.teamName;
        mGradeText.text = CUtil.GetCharGradeStr(grade);
        DateTime now = ServerClock.GetCurrentTime();
        mDateText.text = $"{now.Year}.{now.Month}.{now.Day}";
        mSnsRewardNoti.Active = IsRewardAvailable;
        mSnsRewardNotiText.TextKey = UIShareScreenShot.RewardText;
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        mSnsRewardNotiText.TextKey = UIShareScreenShot.RewardText;
    }

    /// <summary>Tells the player that the reward for the first shared picture arrives by mail.</summary>
    public override void OnExit()
    {
        base.OnExit();
        if (mSnsRewardNoti.Active && SlotMachine.m_bIsReceiveSnsReward)
            UIWindowManager.Instance?.ShowInstancePopup("COSTUME_MACHINE_MESSAGE_1");
    }

    public void OnClickShare()
    {
        ScreenshotSharing.Share(photoFrame, "APP_INVITATION_CHARACTER");
        if (!IsRewardAvailable || isRewardRequested) return;
        isRewardRequested = true;
        Network.GAME_REQ_SNS_REWARD().Await(onRefused: () => isRewardRequested = false);
    }
}

static class PhotoBoothWindows
{
    public static UIPopupBase? ShowCharacterScreenShotPopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_ShareScreenshot");
}
