namespace Plumefrolic;

/// <summary>Members of a clan wait here to play a stage together, beside the marks of both clans. The host may also go alone.</summary>
public sealed class UI_ClanWarRoom : UIWaitingRoom
{
    /// <summary>Seconds before the clan may be asked again: somebody may have come only then.</summary>
    const double BetweenCalls = 10;

    public Q4Button m_InviteButton;

    /// <summary>What the host says to his clan.</summary>
    public Q4InputField m_Words;

    /// <summary>What those who play together are worth to each other.</summary>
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

    double askedAt = -BetweenCalls;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.CLUB_MODE;

    public override eDeckType Deck => eDeckType.clanwar;

    protected override int Places => Friendly.RoomSettingUserMax;

    protected override PLAY_DECK_INFO OwnGolfer => War.WithGearOnList(base.OwnGolfer);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Words.KeepPlain();
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Windows.LeadBackToClanWar();
        if (CStageData.Instance.GetStage((uint)War.StageID) is { } stage)
        {
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_Course);
            m_courseName.text = CTextData.GetText(stage.mName);
            m_teeNumText.text = $"T{stage.GetHoleByIndex(1)?.mTee}";
        }
        m_mapName.text = CTextData.GetTextFormat("CLUB_WAR_MATCH_NUMBER", War.NumberOf(War.StageID));
        if (War.ClanUIInfo is { } game)
        {
            UI_ClanUtil.DrawMark(game.myClub.insideMark, game.myClub.outsideMark, m_LeftClanInsideMarkImg, m_LeftClanOutsideMarkImg);
            UI_ClanUtil.DrawMark(game.opponentClub.insideMark, game.opponentClub.outsideMark, m_RightClanInsideMarkImg,
                m_RightClanOutsideMarkImg);
        }
    }

    /// <summary>Also when the game is closed: nobody can come any more.</summary>
    protected override void OnDestroyed()
    {
        Chat.EndInvitation();
        base.OnDestroyed();
    }

    protected override void Refresh()
    {
        base.Refresh();
        bool isOpen = War.m_nJoinRoomIndex > 0;
        if (isOpen) War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE; // the player is where he wanted to go
        m_StartButton.Object.Active = IsOwner && isOpen;
        m_ReadyButton.Active &= isOpen; // until then nobody knows whose it is
        m_InviteButton.Object.Active = m_Words.Object.Active = IsOwner && isOpen && !IsFull;
        mCharacChangeBtn.Active = MayLeave && War.FreshGolfers.Count > 1;
        float more = War.GetBuffValue(eBuffType.BIRDPOINT, Room.PlayerCount) - 1f;
        m_BuffText.text = CTextData.GetTextFormat("CLUB_WAR_BUFF", (int)MathF.Round(more * 100f));
    }

    public void OnClickChangeCharacter() => Windows.ShowCharacterSelectPopup(Deck, () =>
    {
        if (this != null) LookAt(Own.userVexaKey);
    });

    public void OnClickCourse() => Windows.ShowCourseInfoPopup(War.StageID);

    public void OnClickStartBtn() => Network.GAME_REQ_ROOM_START().Await();

    public void OnClickReadyBtn() => Network.GAME_REQ_ROOM_READY().Await();

    public void OnClickReadyCancelBtn() => Network.GAME_REQ_ROOM_UNREADY().Await();

    /// <summary>Asks everybody in the clan's chat. The Enter key does so, too, but no sooner than the button.</summary>
    public void OnClickInviteBtn()
    {
        if (!m_InviteButton.Interactable) return;
        string words = m_Words.Content.Trim() is { Length: > 0 } said ? said : CTextData.GetText("CLUB_WAR_MESSAGE_01");
        // the game may have ended since the room opened
        string? refusal = War.WhyNot(War.StageID) ?? Chat.AskToRoom(eCHAT_TYPE.CLAN_MATCH, CHAT_CONTENT.CLAN, words);
        Windows.ShowInstancePopup(refusal ?? "ROOM_CLAN_ASKED");
        if (refusal is null) askedAt = Clock.RealTime;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (War is { mClanWarMatchState: eCLANWAR_MATCH_STATE.RECEIVE, m_nJoinRoomIndex: 0 }) // sent away while the room opened
        {
            War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE;
            GetOut();
        }
        // the server has opened no room, and the player is back already
        else if (!IsGoing && Network.IsConnect(SESSION_TYPE.GAME)) GetOut();
        else FollowClan();
        m_InviteButton.Interactable = Clock.RealTime >= askedAt + BetweenCalls;
    }

    public override bool OnTouchBackButton()
    {
        if (m_EmoticonButton.IsPopupOpen()) m_EmoticonButton.Hide();
        else if (MayLeave) GoHome();
        return false;
    }

    /// <summary>
    /// A member who is sent away plays no more for the clan. A round that has begun goes on to its end, even if it still loads.
    /// </summary>
    /// <returns>Whether the player is led out now, to where the reason stands. A player on the way already has to be told
    /// otherwise.</returns>
    public bool FollowClan()
    {
        if (IsGoing || IsStarting || War.m_nJoinRoomIndex == 0 || Clans.HasMyClan()) return false;
        IsGoing = true;
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        LateNews.WhenFree("CLUB_WAR_ROOM_KICKED_1");
        return true;
    }

    protected override void GoHome()
    {
        IsGoing = true;
        Windows.ChangeToClanWar();
    }

    protected override void SayGoodbye(Action leave)
    {
        War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE;
        War.LeaveRoom();
        base.SayGoodbye(leave);
    }
}
