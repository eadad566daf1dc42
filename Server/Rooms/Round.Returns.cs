namespace Plumefrolic.Server;

/// <content>Lets absent players return to the round.</content>
abstract partial class Round
{
    const byte NoPlayOff = 255;

    /// <summary>
    /// Sends the state of the round to a game that has reconnected. From then on, the player takes part again, and sees afterwards what
    /// happens while the game is loading.
    /// </summary>
    public void Return(Member member)
    {
        member.WasLate = false; // the player's game is still loading: a short turn would be over before the player sees it
        TellRules(notice => Room.Tell(member, notice), member.Shaped);
        Room.Tell(member, Describe(member));
        (member.IsAway, member.Info.aiPlayer) = (false, false);
        if (!isOpen) (member.Hole, member.IsLoaded) = (new HolePlay(), false);
        LimitLoading(); // as much time as the others had
        Room.SetShortTimeout(member, soon: false);
        Room.TellOthers(member, new sGAME_NOT_ROOM_UPDATE { joinInfo = member.Info });
        if (isOpen) Room.TellOthers(member, Loading(member, percent: 0)); // still loading: the others don't watch this golfer yet
        TellRoundState(member.Key);
        Readmit(member);
        if (IsPlaying) TellCurrentStroke(member.Key);
    }

    /// <summary>A game has measured whether its connection is slow.</summary>
    public void TellNetworkStatus(Member member, bool isSlow)
    {
        member.HasSlowConnection = isSlow;
        Room.TellOthers(member, NetworkStatusOf(member));
    }

    static sGAME_NOT_GAME_PLAYER_NETWORK_STATUS NetworkStatusOf(Member member) =>
        new() { playerVexaKey = member.Key, networkStatus = member.HasSlowConnection ? (byte)0 : (byte)1 };

    /// <summary>
    /// Tells a player or watcher who comes later the settings, the items that the others can use, who is absent, whose connection is slow,
    /// and the number of watchers.
    /// </summary>
    void TellRoundState(long key)
    {
        Room.Tell(key, Room.Settings); // needed for the gusts, and by a player who is back in the room after the round
        TellThings(notice => Room.Tell(key, notice));
        Room.Tell(key, Room.Watchers.Describe());
        foreach (Member member in Room.Members.Where(member => member.Key != key))
        {
            if (member.IsAway) Room.Tell(key, new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = member.Key });
            else if (member.HasSlowConnection) Room.Tell(key, NetworkStatusOf(member));
        }
    }

    /// <summary>Shows a watcher whose turn it is, and the balls in flight.</summary>
    public void Show(long watcher)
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
                ? member.Hole.Helps : [.. member.Hole.Helps, .. member.Hole.Moves, .. member.Hole.StrokeNotices]) Room.Tell(key, notice);
    }

    /// <summary>
    /// The state of a member's ball. Between two holes there is none, because the last one is already among the finished balls.
    /// </summary>
    protected BallState BallStateFor(Member? returning, Member member) => !IsPlaying ? new BallState(0, null, 0f)
        : member == returning || member.Hole.StrokeNotices.Count == 0 ? member.Hole.State : member.Hole.Before;

    Form FormFor(Member? returning, Member member) =>
        member == returning || member.Hole.StrokeNotices.Count == 0 ? member.Form : member.FormBefore;

    /// <summary>The place from which the ball is played next. A lost ball is played again from where it was last struck.</summary>
    protected (float X, float Y, float Z) LieOf(BallState ball) => ball.Last is not { } last ? default
        : IsLost((eTERRAIN_TYPE)last.endAreaType) ? (last.ballposx, last.ballposy, last.ballposz)
        : (last.ballresultx, last.ballresulty, last.ballresultz);

    /// <summary>The player whose turn it is, in rounds with turns.</summary>
    protected virtual Member Next => First;

    protected virtual void Readmit(Member member) { }

    /// <summary>Everything that a game needs to know to enter the running round.</summary>
    /// <param name="returning">The player who returns; null for a watcher.</param>
    public sGAME_ANS_ROOM_WAITPLAYERJOIN Describe(Member? returning = null)
    {
        var all = new sGAME_ANS_ROOM_WAITPLAYERJOIN
        {
            ack = (byte)eACK_CODE.ACK_OK,
            roomInfo =
            {
                index = (ushort)Room.Index, mode = Room.Mode, stageIdx = Room.Settings.stageId, holeCount = (byte)Regular.Length,
                usableSpend = Room.Settings.possibleUseSpendItem, roomCreateTime = Room.Created.DBTIMESTAMP(),
            },
            holeArrayIndex = (byte)Current,
            envWindPower = announced.envWindPower, envWindDirection = announced.envWindDirection,
            envHolecupIndex = announced.envHolecupIndex,
            fieldEventPos = announced.fieldEventPos, fieldEventRange = announced.fieldEventRange,
            extraTimeHoleStartPos = Current == Regular.Length ? (byte)0 : NoPlayOff,
            gameHistory = { turnUniqueId = Next.Key, roomState = eROOM_STATE.ROOM_STATE_PLAY, playerCount = (byte)Room.Members.Count },
            startTime = Room.Now.DBTIMESTAMP(),
        };
        for (int i = 0; i < holes.Length; i++) all.roomInfo.courseHoleIds[i] = holes[i].Id;
        for (int i = 0; i < Room.Members.Count; i++)
        {
            all.joinInfo[i] = Room.Members[i].Info;
            Describe(Room.Members[i], BallStateFor(returning, Room.Members[i]), all.gameHistory.gameHistory[i]);
            all.forms.Add(FormFor(returning, Room.Members[i]).Describe(Room.Members[i].Key, isOnHole: IsPlaying));
        }
        DescribeBalls(all.gameHistory, returning);
        return all;
    }

    /// <summary>Adds the balls in rounds where players share them.</summary>
    protected virtual void DescribeBalls(ROOMGAMEHISTORY told, Member? returning) { }

    void Describe(Member member, BallState state, GAMEHISTORY_INFO told)
    {
        told.userVexaKey = member.Key;
        told.shotCount = (byte)Math.Min(IsPlaying && member.Hole.IsFinished ? member.Hole.Count : state.Strokes, byte.MaxValue);
        told.mapTile = (byte)(member.Hole.IsFinished || state.IsHoled ? eTERRAIN_TYPE.HOLE : eTERRAIN_TYPE.FAIRWAY);
        (told.posX, told.posY, told.posZ) = LieOf(state);
        (told.nowHoleBirdPoint, told.fieldSkillInfo) = (state.Points, member.Skill);
        told.lastShotType = member.WasLate ? eSHOT_TYPE.TIMEOVER : eSHOT_TYPE.NORMAL;
        told.nowShotTagChar = member.Info.deckInfos[0].charType;
        (told.historyCount, told.totalRemainTime) = ((byte)member.Finished.Count, member.TotalSavedSeconds);
        member.Finished.CopyTo(told.historyInfo);
        int kinds = 0;
        foreach (((long player, int thing), int count) in uses)
            if (player == member.Key && kinds < told.spendItemUse.Length)
                told.spendItemUse[kinds++] = new SPEND_ITEM { spendId = thing, spendCnt = count };
    }
}
