namespace Plumefrolic;

/// <content>The choice of the golfer that the player sees while waiting.</content>
public sealed partial class GameRuleSwitchMatch
{
    /// <summary>The shortest time that the camera stays with a golfer, in seconds.</summary>
    const double OBSERVE_ENABLE_SECOND = 2d;

    HoleView view = new();

    /// <summary>What the player has seen of a hole so far.</summary>
    sealed class HoleView
    {
        /// <summary>When the view last moved to another golfer.</summary>
        public double LastChangeTime { get; set; }

        /// <summary>
        /// The party that the camera moves to after the shortest time: true for the player's own, false for the other, null for none.
        /// </summary>
        public bool? NextParty { get; set; }

        /// <summary>Whether the player's party has finished the hole and the other one is shown.</summary>
        public bool ShowsOtherParty { get; set; }

        public bool IsOver { get; set; }
    }

    static bool IsFlying(CPlayer? golfer) => golfer is { PlayerState: >= PLAYERSTATE.PS_SHOT and <= PLAYERSTATE.PS_SHOTSTOP };

    /// <summary>The other party is shown once the player's own has finished the hole.</summary>
    public override bool CheckChangePlayer(sGAME_NOT_GAME_NEXT_PLAYER msg)
    {
        if (Own is not { } own || Other is not { } other) return false;
        if (own.IsPartyMember(msg.nextShotPlayerVexaKey))
            return !own.HasFinishedHole && (own.HoleOutList.Count > 0 || msg.nextShotPlayerVexaKey == Room.OwnSide.userVexaKey);
        if (!own.HasFinishedHole || other.HasFinishedHole) return false;
        if (CPlayerManager.CurPlayerInstance() is { } current && own.IsPartyMember(current.mVexaID) && IsFlying(current)) return false;
        return other.HoleOutList.Count > 0 || other.NearCupThanOtherRecord(msg.ballIndex);
    }

    public override void OnOwnShotShown(CPlayer golfer, bool isOrdered)
    {
        if (!isOrdered) ProcessObserve(isMyParty: true, targetKey: 0);
    }

    public override void Update(float fDeltaTime)
    {
        base.Update(fDeltaTime);
        if (view.NextParty is { } isMyParty && !IsTooEarlyToSwitch) ProcessObserve(isMyParty, targetKey: 0);
    }

    bool IsTooEarlyToSwitch => Clock.RealTime - view.LastChangeTime < OBSERVE_ENABLE_SECOND;

    public override void OnWatchedGolferFinished(CPlayer golfer) =>
        ProcessObserve(Own?.IsPartyMember(golfer.mVexaID) == true, targetKey: 0);

    public override void WatchOthers()
    {
        view.ShowsOtherParty = Own?.HasFinishedHole == true;
        ProcessObserve(isMyParty: !view.ShowsOtherParty, targetKey: 0);
    }

    /// <summary>Moves the view to a golfer of a party, or shows for which party everybody is waiting.</summary>
    /// <param name="targetKey">The golfer's key; 0 for the first one worth watching.</param>
    public void ProcessObserve(bool isMyParty, long targetKey)
    {
        if (targetKey == 0) view.NextParty = IsTooEarlyToSwitch ? isMyParty : null;
        if (IsTooEarlyToSwitch || !IsWatchable(isMyParty, targetKey)) return;
        List<CPlayer> golfers = [.. GetWatchableGolfers(Room.GetParty(isMyParty)!, targetKey)];
        if (golfers.Count == 0)
        {
            if (!Room.GetParty(isMyParty)!.HasFinishedHole) SwitchSign?.OpenWaitProcess(isMyParty); // else its last ball is about to drop
            return;
        }
        SwitchSign?.CloseWaitProcess();
        view.LastChangeTime = Clock.RealTime;
        CPlayer? next = targetKey < 1 ? golfers[0] : golfers.Find(golfer => golfer.mVexaID == targetKey);
        if (next?.FocusView() != true) return;
        Hud?.Watch(next);
        SceneMainGame.StartCircleDissolve();
    }

    /// <summary>
    /// Whether a party can be watched: until its last ball is seen to be finished, and the other party only once the player's own has
    /// finished.
    /// </summary>
    /// <param name="targetKey">The requested player, who may have no ball left; 0 for anybody.</param>
    public bool IsWatchable(bool isMyParty, long targetKey) => !view.IsOver && Room.GetParty(isMyParty) is { } party
        && (isMyParty || Own?.HasFinishedHole == true)
        && GetGolfersWithBall(party).Any(golfer => targetKey < 1 || golfer.mVexaID == targetKey);

    /// <summary>
    /// Players whose balls are still in play or on their way into the cup. When only one ball is left, both members take turns on it, and
    /// the one without a turn isn't listed.
    /// </summary>
    static IEnumerable<CPlayer> GetGolfersWithBall(NetParty party) => party.Members
        .Select(static member => CPlayerManager.GetRoomPlayerByVexaID(member.userVexaKey))
        .OfType<CPlayer>()
        .Where(golfer => !party.HoleOutList.Contains(golfer.m_nShotBallIndex) || golfer.IsSkipShotCountUpdate);

    /// <summary>
    /// A player who has struck walks to the ball and waits there until the balls are swapped. This is only shown if the watcher asks for
    /// that player.
    /// </summary>
    static IEnumerable<CPlayer> GetWatchableGolfers(NetParty party, long targetKey) => GetGolfersWithBall(party)
        .Where(golfer => !golfer.m_bMyPlayer && golfer.PlayerState <= PLAYERSTATE.PS_SHOTSTOP
            && (golfer.IsBeforeShot() || golfer.m_bMain || golfer.IsEnableObserveByShotTime())
            && (golfer.mVexaID == targetKey || golfer is not { PlayerState: <= PLAYERSTATE.PS_AIM, IsWaitingForPartner: true }));
}
