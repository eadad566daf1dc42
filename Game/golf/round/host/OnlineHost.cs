namespace Plumefrolic;

/// <summary>The server of a round that several people share. It hears of the own golfer's strokes only: the others tell it of theirs.</summary>
public sealed class OnlineHost : RoundHost
{
    public override void PlaceGolfers()
    {
        foreach (NetPlayer player in Room.Players) GameRuleBase.ForEachGolfer(player, static golfer => golfer.InitHole());
    }

    public override void HoleLoaded(CPlayer golfer)
    {
        golfer.AwaitOthers();
        Network.GAME_REQ_GAME_LOADING();
    }

    public override void ShotStruck(CPlayer golfer, SHOT_INFO1 shot)
    {
        if (golfer.TellsServer) Network.GAME_REQ_GAME_SHOT1(shot, golfer.m_nShotBallIndex);
    }

    public override void ShotReckoned(CPlayer golfer, SHOT_INFO_EX shot)
    {
        if (golfer.TellsServer) Network.GAME_REQ_GAME_SHOT2(shot, golfer.m_nShotBallIndex);
    }

    public override void ShotSeen(CPlayer golfer)
    {
        if (!golfer.TellsServer && !golfer.IsObserved)
        {
            golfer.LookElsewhere();
            return;
        }
        Network.GAME_REQ_GAME_SHOT_MOTION();
        Room.CurGameRule?.OnOwnBallSeen(golfer, golfer.IsTurnOrdered);
    }

    /// <summary>
    /// In a match, somebody who is through with the hole and no worse is worth a look; where all play at once, the own ball goes on.
    /// </summary>
    public override void TimeOver(CPlayer golfer)
    {
        if (!golfer.TellsServer || golfer.IsAIPlayer() || Room.IsObserverMode) return;
        Network.GAME_REQ_GAME_SHOT_TIMEOVER();
        if (Room.m_GameRuleType != eGAME_RULE.MATCH) return;
        foreach (CPlayer other in CPlayerManager.RoomPlayers())
            if (!other.m_bMyPlayer && other.IsHoleOut() && other.GetHoleShotCount() <= golfer.GetHoleShotCount())
                CPlayer.PushWatch(other, golfer.TurnStartTime);
    }

    /// <summary>Only in a match the server gives the next turn.</summary>
    public override void StrokeLost(CPlayer golfer)
    {
        if (golfer.m_bMyPlayer && Room.m_GameRuleType != eGAME_RULE.MATCH) Room.CurGameRule?.OnOwnBallSeen(golfer, isOrdered: false);
        else if (golfer.GetNetPlayer()?.mParty is not null) golfer.LookElsewhere();
    }
}
