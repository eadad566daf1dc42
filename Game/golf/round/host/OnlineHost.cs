namespace Plumefrolic;

/// <summary>
/// The host of a round with several players, which is the server. Only the local player's strokes are reported to it, because the other
/// players report theirs.
/// </summary>
public sealed partial class OnlineHost : RoundHost
{
    public override bool Judges => true;

    public override bool RemembersRound => true;

    public override bool NeedsConnection => true;

    public override void PlaceGolfers()
    {
        foreach (NetPlayer player in Room.Players) GameRuleBase.ForEachGolfer(player, static golfer => golfer.InitHole());
    }

    public override void OnHoleLoaded(CPlayer golfer)
    {
        golfer.WaitForOthers();
        Network.GAME_REQ_GAME_LOADING();
    }

    /// <summary>
    /// If the player returns in the middle of a hole, prepares the stroke again, so that the wind is the same as on the other devices. Then
    /// draws the turn's free skill.
    /// </summary>
    public override void OnHoleOpened(CPlayer golfer)
    {
        if (!golfer.IsFirstShot()) golfer.Reset();
        golfer.FoundSkills.PickFreeSkill();
    }

    /// <summary>Sends the aim, which the player may have changed while waiting for the others.</summary>
    public override void OnTeedOff(CPlayer golfer)
    {
        if (golfer.m_bMyPlayer) RoundCamera.CurrentCam?.SendAim();
    }

    public override void OnAction(sGAME_REQ_GAME_CONTROL_PLAY action)
    {
        if (CPlayerManager.CurPlayerInstance() is { IsPlayerControlled: true }) Network.GAME_REQ_GAME_CONTROL_PLAY(action);
    }

    public override void OnItemUsed(SPEND_ITEM item) =>
        Network.GAME_REQ_SPEND_USE(item.itemUniqueId == SPEND_ITEM.NoPile ? -item.spendId : item.itemUniqueId);

    public override void OnShotStruck(CPlayer golfer, SHOT_INFO1 shot)
    {
        if (golfer.ReportsToServer) Network.GAME_REQ_GAME_SHOT1(shot, golfer.m_nShotBallIndex);
    }

    public override void OnShotComputed(CPlayer golfer, SHOT_INFO_EX shot)
    {
        if (golfer.ReportsToServer) Network.GAME_REQ_GAME_SHOT2(shot, golfer.m_nShotBallIndex);
    }

    public override void OnSkillFound(SKILL skill) => Network.GAME_REQ_FIELD_EVENT_GET(skill);

    public override void OnBoxFound() => Network.GAME_REQ_FIELD_BOX_GET();

    /// <summary>
    /// The server has already awarded the points. The limit of strokes is checked here, because the server only reports it after everybody
    /// has seen the ball stop.
    /// </summary>
    public override ShotResult CompleteResult(CPlayer golfer, ShotResult shot)
    {
        if (BirdPoints.IsAwarded(shot.Notice, eSHOT_COMPENSATION.LONGEST_TEE_SHOT))
            golfer.GetNetPlayer()?.mRoundingRecords.IncreaseLongestTeeShotCount();
        return shot with { IsLastAllowed = shot.StrokeCount >= shot.Par * 2 };
    }

    public override void OnShotShown(CPlayer golfer)
    {
        if (!golfer.ReportsToServer && !golfer.IsObserved)
        {
            golfer.LeaveFinishedGolfer();
            return;
        }
        Network.GAME_REQ_GAME_SHOT_MOTION();
        Room.CurGameRule?.OnOwnShotShown(golfer, golfer.HoleState.IsTurnAssigned);
    }

    public override void OnGaugeMissed(CPlayer golfer)
    {
        if (golfer is { m_RemainTime: <= 0f, IsStruck: false }) golfer.GAME_REQ_GAME_SHOT_TIMEOVER();
    }

    /// <summary>
    /// In a match, the view moves to a rival who has finished the hole with as few strokes. If everybody plays at once, the player's own
    /// ball continues.
    /// </summary>
    public override void OnTimeOver(CPlayer golfer)
    {
        if (!golfer.ReportsToServer || golfer.IsAIPlayer() || Room.IsObserverMode) return;
        Network.GAME_REQ_GAME_SHOT_TIMEOVER();
        if (Room.m_GameRuleType != eGAME_RULE.MATCH) return;
        foreach (CPlayer other in CPlayerManager.RoomPlayers())
            if (!other.m_bMyPlayer && other.IsHoleOut() && other.GetHoleShotCount() <= golfer.GetHoleShotCount())
                MoveViewTo(other, golfer.TurnStartTime);
    }

    /// <summary>Moves the view to a golfer whose turn started earlier or may be over.</summary>
    internal static void MoveViewTo(CPlayer golfer, DBTIMESTAMP turnStart) => Network.PushBackRcvPacket(
        new sGAME_NOT_GAME_NEXT_PLAYER { nextShotPlayerVexaKey = golfer.mVexaID, shotStartTime = turnStart }, Interface.SESSION_TYPE.GAME);

    /// <summary>The server only gives the next turn in a match.</summary>
    public override void OnStrokeLost(CPlayer golfer)
    {
        if (golfer.m_bMyPlayer && Room.m_GameRuleType != eGAME_RULE.MATCH) Room.CurGameRule?.OnOwnShotShown(golfer, isOrdered: false);
        else if (golfer.GetNetPlayer()?.mParty is not null) golfer.LeaveFinishedGolfer();
    }

    public override void Leave()
    {
        if (Room.IsObserverMode) Network.GAME_REQ_LEAVE_ROOM_OBSERVER();
        else Network.GAME_REQ_GAME_DROP_OUT();
    }

    public override void CloseHole() => CPlayerManager.MyPlayerInstance()?.SetPacketBlock(true);
}
