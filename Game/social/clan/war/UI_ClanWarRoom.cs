namespace Plumefrolic;

/// <summary>
/// The room in which members of a clan wait to play a stage together, with the emblems of both clans. The host can also play alone.
/// </summary>
public sealed class UI_ClanWarRoom : UIWaitingRoom
{
    /// <summary>Seconds until the clan can be invited again, because members may have come online since.</summary>
    const double InvitationInterval = 10;

    public Q4Button m_InviteButton;

    /// <summary>The host's message to the clan.</summary>
    public Q4InputField m_Words;

    /// <summary>The bonus for playing together.</summary>
    public Q4Text m_BuffText;
    public SceneObject mCharacChangeBtn;
    public Image m_Course;
    public Q4Text m_courseName;
    public Q4Text m_mapName;
    public Q4Text m_teeNumText;
    public Image m_LeftClanInsideMarkImg;
    public Image m_LeftClanOutsideMarkImg;
    public Image m_RightClanInsideMarkImg;
    public Image m_RightClanOutsideMarkImg;

    double lastInvitationTime = -InvitationInterval;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.CLUB_MODE;

    public override eDeckType Deck => eDeckType.clanwar;

    protected override int MaxPlayers => FriendlyMatches.RoomSettingUserMax;

    protected override PLAY_DECK_INFO OwnGolfer => War.WithRegisteredGear(base.OwnGolfer);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Words.DisallowEmoji();
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Windows.SetClanWarAsBackMenu();
        if (CStageData.Instance.GetStage((uint)War.StageID) is { } stage)
        {
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_Course);
            m_courseName.text = CTextData.GetText(stage.mName);
            m_teeNumText.text = $"T{stage.GetHoleByIndex(1)?.mTee}";
        }
        m_mapName.text = CTextData.GetTextFormat("CLUB_WAR_MATCH_NUMBER", War.GetStageNumber(War.StageID));
        if (War.ClanUIInfo is { } game)
        {
            UI_ClanUtil.DrawMark(game.myClub.insideMark, game.myClub.outsideMark, m_LeftClanInsideMarkImg, m_LeftClanOutsideMarkImg);
            UI_ClanUtil.DrawMark(game.opponentClub.insideMark, game.opponentClub.outsideMark, m_RightClanInsideMarkImg,
                m_RightClanOutsideMarkImg);
        }
    }

    /// <summary>Ends the invitation because nobody can come any more, even when the game is closed.</summary>
    protected override void OnDestroyed()
    {
        Chat.EndInvitation();
        base.OnDestroyed();
    }

    protected override void Refresh()
    {
        base.Refresh();
        bool isOpen = War.m_nJoinRoomIndex > 0;
        if (isOpen) War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE; // the player has arrived
        m_StartButton.Object.Active = IsOwner && isOpen;
        m_ReadyButton.Active &= isOpen; // the owner isn't known before
        m_InviteButton.Object.Active = m_Words.Object.Active = IsOwner && isOpen && !IsFull;
        mCharacChangeBtn.Active = CanLeave && War.UnusedGolfers.Count > 1;
        float bonus = War.GetBuffValue(eBuffType.BIRDPOINT, Room.PlayerCount) - 1f;
        m_BuffText.text = CTextData.GetTextFormat("CLUB_WAR_BUFF", (int)MathF.Round(bonus * 100f));
    }

    public void OnClickChangeCharacter() => Windows.ShowCharacterSelectPopup(Deck, () =>
    {
        if (this != null) SelectPlayer(OwnPlayer.userVexaKey);
    });

    public void OnClickCourse() => Windows.ShowCourseInfoPopup(War.StageID);

    public void OnClickStartBtn() => Network.GAME_REQ_ROOM_START().Await();

    public void OnClickReadyBtn() => Network.GAME_REQ_ROOM_READY().Await();

    public void OnClickReadyCancelBtn() => Network.GAME_REQ_ROOM_UNREADY().Await();

    /// <summary>Invites everybody in the clan's chat. The Enter key does the same, but must wait as long as the button.</summary>
    public void OnClickInviteBtn()
    {
        if (!m_InviteButton.Interactable) return;
        string text = m_Words.Content.Trim() is { Length: > 0 } input ? input : CTextData.GetText("CLUB_WAR_MESSAGE_01");
        // the game may have ended since the room opened
        string? errorKey = War.GetBlockReason(War.StageID) ?? Chat.InviteToRoom(eCHAT_TYPE.CLAN_MATCH, CHAT_CONTENT.CLAN, text);
        Windows.ShowInstancePopup(errorKey ?? "ROOM_CLAN_ASKED");
        if (errorKey is null) lastInvitationTime = Clock.RealTime;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (War is { mClanWarMatchState: eCLANWAR_MATCH_STATE.RECEIVE, m_nJoinRoomIndex: 0 }) // removed while the room opened
        {
            War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE;
            ExitRoom();
        }
        // the server has opened no room, and the player is already back
        else if (!IsSwitchingMenu && Network.IsConnect(SESSION_TYPE.GAME)) ExitRoom();
        else LeaveWithoutClan();
        m_InviteButton.Interactable = Clock.RealTime >= lastInvitationTime + InvitationInterval;
    }

    public override bool OnTouchBackButton()
    {
        if (m_EmoticonButton.IsPopupOpen()) m_EmoticonButton.Hide();
        else if (CanLeave) ReturnToMenu();
        return false;
    }

    /// <summary>
    /// Leads a player who was removed from the clan out of the room, because only members can play. A round that has begun continues, even
    /// if it is still loading.
    /// </summary>
    /// <returns>
    /// Whether the player is led out now, and told the reason there. Players who are already on the way must be told in another way.
    /// </returns>
    public bool LeaveWithoutClan()
    {
        if (IsSwitchingMenu || IsStarting || War.m_nJoinRoomIndex == 0 || Clans.HasMyClan()) return false;
        IsSwitchingMenu = true;
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        DeferredNotifications.ShowWhenIdle("CLUB_WAR_ROOM_KICKED_1");
        return true;
    }

    protected override void ReturnToMenu()
    {
        IsSwitchingMenu = true;
        Windows.ChangeToClanWar();
    }

    protected override void NotifyLeaving(Action leave)
    {
        War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE;
        War.LeaveRoom();
        base.NotifyLeaving(leave);
    }
}
