namespace Plumefrolic.Server;

/// <content>Lets absent players return to the round.</content>
abstract partial class Round
{
    const byte NoPlayOff = 255;

    /// <summary>
    /// Sends the state of the round to a game that has reconnected. From then on, the player takes part again, and sees afterwards what
    /// happens while the game is loading.
    /// </summary>
    public void ReturnMember(Member member)
    {
        member.WasLate = false; // the player's game is still loading: a short turn would be over before the player sees it
        TellRules(notice => Room.Tell(member, notice), member.ShapedStrokes);
        Room.Tell(member, Describe(member));
        (member.IsAway, member.Info.aiPlayer) = (false, false);
        if (!isOpen) (member.Hole, member.IsLoaded) = (new HolePlay(), false);
        LimitLoading(); // as much time as the others had
        Room.SetShortTimeout(member, isShort: false);
        Room.TellOthers(member, new sGAME_NOT_ROOM_UPDATE { joinInfo = member.Info });
        if (isOpen) Room.TellOthers(member, Loading(member, percent: 0)); // still loading: the others don't watch this golfer yet
        TellRoundState(member.Key);
        OnReturn(member);
        if (IsPlaying) TellCurrentStroke(member.Key);
    }

    /// <summary>A game has measured whether its connection is slow.</summary>
    public void OnNetworkStatus(Member member, bool isSlow)
    {
        member.HasSlowConnection = isSlow;
        Room.TellOthers(member, GetNetworkStatus(member));
    }

    static sGAME_NOT_GAME_PLAYER_NETWORK_STATUS GetNetworkStatus(Member member) =>
        new() { playerVexaKey = member.Key, networkStatus = member.HasSlowConnection ? (byte)0 : (byte)1 };

    /// <summary>
    /// Tells a player or watcher who comes later the settings, the items that the others can use, who is absent, whose connection is slow,
    /// and the number of watchers.
    /// </summary>
    void TellRoundState(long key)
    {
        Room.Tell(key, Room.Settings); // needed for the gusts, and by a player who is back in the room after the round
        TellItems(notice => Room.Tell(key, notice));
        Room.Tell(key, Room.Watchers.Describe());
        foreach (Member member in Room.Members.Where(member => member.Key != key))
        {
            if (member.IsAway) Room.Tell(key, new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = member.Key });
            else if (member.HasSlowConnection) Room.Tell(key, GetNetworkStatus(member));
        }
    }

    /// <summary>Shows a watcher whose turn it is, and the balls in flight.</summary>
    public void ShowTo(long watcher)
    {
        TellRoundState(watcher);
        if (!IsPlaying) return;
        TellTurn(watcher);
        TellCurrentStroke(watcher);
    }

    protected abstract void TellTurn(long watcher);

    /// <summary>
    /// Tells a player who comes during a stroke what was used and done for it, and then the stroke itself. A returning player's own stroke
    /// isn't shown again, but the items used for the next one still help.
    /// </summary>
    void TellCurrentStroke(long key)
    {
        foreach (Member member in Room.Members.Where(member => member.Key != key || member.Hole.Phase == StrokePhase.Aiming))
            foreach (AsyncSocketClass notice in member.Key == key
                ? member.Hole.ItemNotices
                    : [.. member.Hole.ItemNotices, .. member.Hole.AimingNotices, .. member.Hole.StrokeNotices]) Room.Tell(key, notice);
    }

    /// <summary>
    /// The state of a member's ball. Between two holes there is none, because the last one is already among the finished balls.
    /// </summary>
    protected BallState BallStateFor(Member? returning, Member member) => !IsPlaying ? new BallState(0, null, 0f)
        : member == returning || member.Hole.StrokeNotices.Count == 0 ? member.Hole.State : member.Hole.StateBeforeStroke;

    Form FormFor(Member? returning, Member member) =>
        member == returning || member.Hole.StrokeNotices.Count == 0 ? member.Form : member.FormBefore;

    /// <summary>The place from which the ball is played next. A lost ball is played again from where it was last struck.</summary>
    protected (float X, float Y, float Z) GetLie(BallState ball) => ball.Last is not { } last ? default
        : IsLost((eTERRAIN_TYPE)last.endAreaType) ? (last.ballposx, last.ballposy, last.ballposz)
        : (last.ballresultx, last.ballresulty, last.ballresultz);

    /// <summary>The player whose turn it is, in rounds with turns.</summary>
    protected virtual Member ActivePlayer => FirstPlayer;

    protected virtual void OnReturn(Member member) { }

    /// <summary>Everything that a game needs to know to enter the running round.</summary>
    /// <param name="returning">The player who returns; null for a watcher.</param>
    public sGAME_ANS_ROOM_WAITPLAYERJOIN Describe(Member? returning = null)
    {
        var state = new sGAME_ANS_ROOM_WAITPLAYERJOIN
        {
            ack = (byte)eACK_CODE.ACK_OK,
            roomInfo =
            {
                index = (ushort)Room.Index, mode = Room.Mode, stageIdx = Room.Settings.stageId, holeCount = (byte)RegularHoles.Length,
                usableSpend = Room.Settings.possibleUseSpendItem, roomCreateTime = Room.Created.DBTIMESTAMP(),
            },
            holeArrayIndex = (byte)HoleIndex,
            envWindPower = holeNotice.envWindPower, envWindDirection = holeNotice.envWindDirection,
            envHolecupIndex = holeNotice.envHolecupIndex,
            fieldEventPos = holeNotice.fieldEventPos, fieldEventRange = holeNotice.fieldEventRange,
            extraTimeHoleStartPos = HoleIndex == RegularHoles.Length ? (byte)0 : NoPlayOff,
            gameHistory = { turnUniqueId = ActivePlayer.Key, roomState = eROOM_STATE.ROOM_STATE_PLAY,
                playerCount = (byte)Room.Members.Count },
            startTime = Room.Now.DBTIMESTAMP(),
        };
        for (int i = 0; i < holes.Length; i++) state.roomInfo.courseHoleIds[i] = holes[i].Id;
        for (int i = 0; i < Room.Members.Count; i++)
        {
            state.joinInfo[i] = Room.Members[i].Info;
            Describe(Room.Members[i], BallStateFor(returning, Room.Members[i]), state.gameHistory.gameHistory[i]);
            state.forms.Add(FormFor(returning, Room.Members[i]).Describe(Room.Members[i].Key, isOnHole: IsPlaying));
        }
        DescribeBalls(state.gameHistory, returning);
        return state;
    }

    /// <summary>Adds the balls in rounds where players share them.</summary>
    protected virtual void DescribeBalls(ROOMGAMEHISTORY info, Member? returning) { }

    void Describe(Member member, BallState state, GAMEHISTORY_INFO info)
    {
        info.userVexaKey = member.Key;
        info.shotCount = (byte)Math.Min(IsPlaying && member.Hole.IsFinished ? member.Hole.CountedStrokes : state.Strokes, byte.MaxValue);
        info.mapTile = (byte)(member.Hole.IsFinished || state.IsHoled ? eTERRAIN_TYPE.HOLE : eTERRAIN_TYPE.FAIRWAY);
        (info.posX, info.posY, info.posZ) = GetLie(state);
        (info.nowHoleBirdPoint, info.fieldSkillInfo) = (state.Points, member.Skill);
        info.lastShotType = member.WasLate ? eSHOT_TYPE.TIMEOVER : eSHOT_TYPE.NORMAL;
        info.nowShotTagChar = member.Info.deckInfos[0].charType;
        (info.historyCount, info.totalRemainTime) = ((byte)member.HoleResults.Count, member.TotalSavedSeconds);
        member.HoleResults.CopyTo(info.historyInfo);
        int kindCount = 0;
        foreach (((long player, int itemId), int count) in itemUses)
            if (player == member.Key && kindCount < info.spendItemUse.Length)
                info.spendItemUse[kindCount++] = new SPEND_ITEM { spendId = itemId, spendCnt = count };
    }
}
