using NetMessage;

namespace Plumefrolic;

/// <summary>
/// Two parties play against each other, each with as many balls as it has members, who take turns on them. All parties play at once: while
/// the own golfer waits, the view goes to a member that has something to show.
/// </summary>
public sealed class GameRuleSwitchMatch : GameRuleVersus
{
    /// <summary>Seconds for which the view stays at least.</summary>
    const double OBSERVE_ENABLE_SECOND = 2d;

    double watchedSince;

    static bool IsFlying(CPlayer? golfer) => golfer is { PlayerState: >= PLAYERSTATE.PS_SHOT and <= PLAYERSTATE.PS_SHOTSTOP };

    /// <summary>Whether the view goes to the golfer that plays next. The other party is seen once the own one is through with the hole.</summary>
    public static bool CheckChangePlayer(sGAME_NOT_GAME_NEXT_PLAYER msg)
    {
        if (Room.GetParty(isMyParty: true) is not { } own || Room.GetParty(isMyParty: false) is not { } other) return false;
        if (own.IsPartyMember(msg.nextShotPlayerVexaKey))
            return !own.IsThrough && (own.HoleOutList.Count > 0 || msg.nextShotPlayerVexaKey == LoginData.Instance.playerID);
        if (!own.IsThrough || other.IsThrough) return false;
        if (CPlayerManager.CurPlayerInstance() is { } current && own.IsPartyMember(current.mVexaID) && IsFlying(current)) return false;
        return other.HoleOutList.Count > 0 || other.NearCupThanOtherRecord(msg.ballIndex);
    }

    /// <summary>Brings the view to a golfer of a party.</summary>
    /// <param name="target">Its key; 0 for anybody who has something to show.</param>
    public void ProcessObserve(bool isMyParty, long target)
    {
        if (Clock.RealTime - watchedSince < OBSERVE_ENABLE_SECOND || !IsWatchable(isMyParty, target, out NetParty? party)) return;
        if (Watchable(party!).FirstOrDefault(golfer => target < 1 || golfer.mVexaID == target) is not { } next) return;
        watchedSince = Clock.RealTime;
        if (CPlayerManager.SetActive(next, true)) UIWindowManager.Instance?.InGame?.SetObserveMode(observe: true);
    }

    static bool IsWatchable(bool isMyParty, long target, out NetParty? party)
    {
        party = Room.GetParty(isMyParty);
        bool ownIsThrough = Room.GetParty(isMyParty: true)?.IsThrough == true;
        return party is { IsThrough: false } && (isMyParty || ownIsThrough) && (target < 1 || party.IsPartyMember(target));
    }

    static IEnumerable<CPlayer> Watchable(NetParty party) => party.Members
        .Select(static member => CPlayerManager.GetRoomPlayerByVexaID(member.userVexaKey))
        .OfType<CPlayer>()
        .Where(golfer => !golfer.m_bMyPlayer && !party.HoleOutList.Contains(golfer.m_nShotBallIndex) && golfer.PlayerState <= PLAYERSTATE.PS_SHOTSTOP
            && (golfer.PlayerState < PLAYERSTATE.PS_SHOT || golfer.IsEnableObserveByShotTime()));
}
