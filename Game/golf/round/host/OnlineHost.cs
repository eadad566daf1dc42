namespace Plumefrolic;

/// <summary>
/// The server of a round that several people share. It hears of the own golfer's strokes only: the others tell it of theirs.
/// </summary>
public sealed partial class OnlineHost : RoundHost
{
    public override bool Judges => true;

    public override bool RemembersRound => true;

    public override bool NeedsLine => true;

    public override void PlaceGolfers()
    {
        foreach (NetPlayer player in Room.Players) GameRuleBase.ForEachGolfer(player, static golfer => golfer.InitHole());
    }

    public override void HoleLoaded(CPlayer golfer)
    {
        golfer.AwaitOthers();
        Network.GAME_REQ_GAME_LOADING();
    }

    /// <summary>
    /// A player who is back in the middle of the hole strikes in the gust in which the others see the ball fly. What luck brings comes with
    /// the turn.
    /// </summary>
    public override void HoleOpened(CPlayer golfer)
    {
        if (!golfer.IsFirstShot()) golfer.Reset();
        golfer.Found.TakeSkillByLuck();
    }

    /// <summary>The player may have moved his aim while he waited for the others.</summary>
    public override void TeedOff(CPlayer golfer)
    {
        if (golfer.m_bMyPlayer) Eye.CurrentCam?.TellAim();
    }

    public override void Acted(sGAME_REQ_GAME_CONTROL_PLAY action)
    {
        if (CPlayerManager.CurPlayerInstance() is { IsInHand: true }) Network.GAME_REQ_GAME_CONTROL_PLAY(action);
    }

    public override void ItemUsed(SPEND_ITEM item) =>
        Network.GAME_REQ_SPEND_USE(item.itemUniqueId == SPEND_ITEM.NoPile ? -item.spendId : item.itemUniqueId);

    public override void ShotStruck(CPlayer golfer, SHOT_INFO1 shot)
    {
        if (golfer.TellsServer) Network.GAME_REQ_GAME_SHOT1(shot, golfer.m_nShotBallIndex);
    }

    public override void ShotReckoned(CPlayer golfer, SHOT_INFO_EX shot)
    {
        if (golfer.TellsServer) Network.GAME_REQ_GAME_SHOT2(shot, golfer.m_nShotBallIndex);
    }

    public override void SkillFound(SKILL skill) => Network.GAME_REQ_FIELD_EVENT_GET(skill);

    public override void BoxFound() => Network.GAME_REQ_FIELD_BOX_GET();

    /// <summary>
    /// The server has paid for the shot. That it was the last one allowed is said when everybody has seen the ball come to rest.
    /// </summary>
    public override ShotResult Settle(CPlayer golfer, ShotResult shot)
    {
        if (BirdPoints.IsPaid(shot.Notice, eSHOT_COMPENSATION.LONGEST_TEE_SHOT))
            golfer.GetNetPlayer()?.mRoundingRecords.IncreaseLongestTeeShotCount();
        return shot with { IsLastAllowed = shot.Count >= shot.Par * 2 };
    }

    public override void ShotSeen(CPlayer golfer)
    {
        if (!golfer.TellsServer && !golfer.IsObserved)
        {
            golfer.LookElsewhere();
            return;
        }
        Network.GAME_REQ_GAME_SHOT_MOTION();
        Room.CurGameRule?.OnOwnBallSeen(golfer, golfer.ThisHole.IsTurnOrdered);
    }

    public override void GaugeMissed(CPlayer golfer)
    {
        if (golfer is { m_RemainTime: <= 0f, IsStruck: false }) golfer.GAME_REQ_GAME_SHOT_TIMEOVER();
    }

    /// <summary>
    /// In a match the view goes to a rival who is through with the hole in as few strokes; where all play at once, the own ball goes on.
    /// </summary>
    public override void TimeOver(CPlayer golfer)
    {
        if (!golfer.TellsServer || golfer.IsAIPlayer() || Room.IsObserverMode) return;
        Network.GAME_REQ_GAME_SHOT_TIMEOVER();
        if (Room.m_GameRuleType != eGAME_RULE.MATCH) return;
        foreach (CPlayer other in CPlayerManager.RoomPlayers())
            if (!other.m_bMyPlayer && other.IsHoleOut() && other.GetHoleShotCount() <= golfer.GetHoleShotCount())
                PushWatch(other, golfer.TurnStartTime);
    }

    /// <summary>The view goes to a golfer whose turn began a while ago, or may be over.</summary>
    internal static void PushWatch(CPlayer golfer, DBTIMESTAMP start) => Network.PushBackRcvPacket(
        new sGAME_NOT_GAME_NEXT_PLAYER { nextShotPlayerVexaKey = golfer.mVexaID, shotStartTime = start }, Interface.SESSION_TYPE.GAME);

    /// <summary>Only in a match the server gives the next turn.</summary>
    public override void StrokeLost(CPlayer golfer)
    {
        if (golfer.m_bMyPlayer && Room.m_GameRuleType != eGAME_RULE.MATCH) Room.CurGameRule?.OnOwnBallSeen(golfer, isOrdered: false);
        else if (golfer.GetNetPlayer()?.mParty is not null) golfer.LookElsewhere();
    }

    public override void Leave()
    {
        if (Room.IsObserverMode) Network.GAME_REQ_LEAVE_ROOM_OBSERVER();
        else Network.GAME_REQ_GAME_DROP_OUT();
    }

    public override void CloseHole() => CPlayerManager.MyPlayerInstance()?.SetPacketBlock(true);
}
