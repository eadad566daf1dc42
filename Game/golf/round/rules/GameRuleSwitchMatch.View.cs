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
        public double Since { get; set; }

        /// <summary>
        /// The party that the camera moves to after the shortest time: true for the player's own, false for the other, null for none.
        /// </summary>
        public bool? NextParty { get; set; }

        /// <summary>Whether the player's party has finished the hole and the other one is shown.</summary>
        public bool SeesOthers { get; set; }

        public bool IsOver { get; set; }
    }

    static bool IsFlying(CPlayer? golfer) => golfer is { PlayerState: >= PLAYERSTATE.PS_SHOT and <= PLAYERSTATE.PS_SHOTSTOP };

    /// <summary>The other party is shown once the player's own has finished the hole.</summary>
    public override bool CheckChangePlayer(sGAME_NOT_GAME_NEXT_PLAYER msg)
    {
        if (Own is not { } own || Other is not { } other) return false;
        if (own.IsPartyMember(msg.nextShotPlayerVexaKey))
            return !own.HasFinishedHole && (own.HoleOutList.Count > 0 || msg.nextShotPlayerVexaKey == Login.playerID);
        if (!own.HasFinishedHole || other.HasFinishedHole) return false;
        if (CPlayerManager.CurPlayerInstance() is { } current && own.IsPartyMember(current.mVexaID) && IsFlying(current)) return false;
        return other.HoleOutList.Count > 0 || other.NearCupThanOtherRecord(msg.ballIndex);
    }

    public override void OnOwnBallSeen(CPlayer golfer, bool isOrdered)
    {
        if (!isOrdered) ProcessObserve(isMyParty: true, target: 0);
    }

    public override void Update(float fDeltaTime)
    {
        base.Update(fDeltaTime);
        if (view.NextParty is { } isMyParty && !IsTooEarly) ProcessObserve(isMyParty, target: 0);
    }

    bool IsTooEarly => Clock.RealTime - view.Since < OBSERVE_ENABLE_SECOND;

    public override void OnWatchedFinished(CPlayer golfer) => ProcessObserve(Own?.IsPartyMember(golfer.mVexaID) == true, target: 0);

    public override void WatchOthers()
    {
        view.SeesOthers = Own?.HasFinishedHole == true;
        ProcessObserve(isMyParty: !view.SeesOthers, target: 0);
    }

    /// <summary>Moves the view to a golfer of a party, or shows for which party everybody is waiting.</summary>
    /// <param name="target">The golfer's key; 0 for the first one worth watching.</param>
    public void ProcessObserve(bool isMyParty, long target)
    {
        if (target == 0) view.NextParty = IsTooEarly ? isMyParty : null;
        if (IsTooEarly || !IsWatchable(isMyParty, target)) return;
        List<CPlayer> shown = [.. Watchable(Room.GetParty(isMyParty)!, target)];
        if (shown.Count == 0)
        {
            if (!Room.GetParty(isMyParty)!.HasFinishedHole) Sign?.OpenWaitProcess(isMyParty); // else its last ball is about to drop
            return;
        }
        Sign?.CloseWaitProcess();
        view.Since = Clock.RealTime;
        CPlayer? next = target < 1 ? shown[0] : shown.Find(golfer => golfer.mVexaID == target);
        if (next?.FocusView() != true) return;
        Hud?.Watch(next);
        SceneMainGame.StartCircleDissolve();
    }

    /// <summary>
    /// Whether a party can be watched: until its last ball is seen to be finished, and the other party only once the player's own has
    /// finished.
    /// </summary>
    /// <param name="target">The requested player, who may have no ball left; 0 for anybody.</param>
    public bool IsWatchable(bool isMyParty, long target) => !view.IsOver && Room.GetParty(isMyParty) is { } party
        && (isMyParty || Own?.HasFinishedHole == true) && WithBall(party).Any(golfer => target < 1 || golfer.mVexaID == target);

    /// <summary>
    /// Players whose balls are still in play or on their way into the cup. When only one ball is left, both members take turns on it, and
    /// the one without a turn isn't listed.
    /// </summary>
    static IEnumerable<CPlayer> WithBall(NetParty party) => party.Members
        .Select(static member => CPlayerManager.GetRoomPlayerByVexaID(member.userVexaKey))
        .OfType<CPlayer>()
        .Where(golfer => !party.HoleOutList.Contains(golfer.m_nShotBallIndex) || golfer.IsSkipShotCountUpdate);

    /// <summary>
    /// A player who has struck walks to the ball and waits there until the balls are swapped. This is only shown if the watcher asks for
    /// that player.
    /// </summary>
    static IEnumerable<CPlayer> Watchable(NetParty party, long target) => WithBall(party)
        .Where(golfer => !golfer.m_bMyPlayer && golfer.PlayerState <= PLAYERSTATE.PS_SHOTSTOP
            && (golfer.IsBeforeShot() || golfer.m_bMain || golfer.IsEnableObserveByShotTime())
            && (golfer.mVexaID == target || golfer is not { PlayerState: <= PLAYERSTATE.PS_AIM, AwaitsPartner: true }));
}
