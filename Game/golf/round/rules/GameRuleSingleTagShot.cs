namespace Plumefrolic;

/// <summary>The characters of the deck take turns, one a stroke.</summary>
public class GameRuleSingleTagShot : GameRuleSingleShort
{
    protected override void OnInitScenePlayer(byte holeIndex)
    {
        PreloadGolfers();
        if (Viewed is not { } viewed) return;
        Q4.GAME.Records records = viewed.mRoundingRecords.mRecords;
        if (Room.m_GameRuleType == eGAME_RULE.STROKE_TAG_HOLE) viewed.NextTurn(holeIndex);
        else viewed.NextTurn(holeIndex, records.GetHoleShotCount(holeIndex), records.GetTotlaShotCount());
        GolferOf(viewed);
        CPlayerManager.SetActive(viewed.userVexaKey, viewed.CharType, true, viewed.IsFriendChar());
    }

    protected override void OnNextShot(long vexaID, byte holeIndex, byte shotCount, bool isMulligan, bool isTagChange)
    {
        if (Room.GetPlayerByVexaID(vexaID) is not { } player) return;
        if (!isTagChange) player.NextTurn(holeIndex, shotCount, player.mRoundingRecords.mRecords.GetTotlaShotCount());
        CPlayer? before = CPlayerManager.CurPlayerInstance();
        if (GolferOf(player) is not { } golfer || ReferenceEquals(golfer, before)) return; // whoever plays on comes to the ball by himself
        if (golfer.m_bMyPlayer && Room.IsAutoPlayAble) golfer.AutoPlayer.IsAutoPlaying = Room.IsAutoPlayMode; // the one before may have played alone
        golfer.SetState(CEngine.Instance!.m_nRoundingIndex == 1 ? PLAYERSTATE.PS_INIT : PLAYERSTATE.PS_AIM);
        if (before?.mVexaID != vexaID) return;
        CPlayerManager.SetActive(vexaID, player.CharType, true, player.IsFriendChar());
        if (shotCount != 1 && !isMulligan) MessageQueue.SendEvent("GameRule/PlayTag", 0.001f, []); // it must stand at the ball first
    }

    public void PlayTag() => CPlayerManager.CurPlayerInstance()?.TakeOver();
}
