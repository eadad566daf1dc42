/*
 * Changes the character on the course as a deck's turn moves on. OnInitScenePlayer puts the viewed
 * player's golfer in place for a hole; after that, OnNextShot advances the turn before a stroke
 * and swaps the active golfer if the turn brings up another one. Such a swap may queue an event
 * named after PlayTag, which shows the arrival.
 */
namespace Plumefrolic;

/// <summary>The characters of the deck take turns, one a stroke.</summary>
public class GameRuleSingleTagShot : GameRuleSingleShort
{
    protected override void OnInitScenePlayer(byte holeIndex)
    {
        PreloadGolfers();
        if (ViewedPlayer is not { } viewed) return;
        Q4.GAME.Records records = viewed.mRoundingRecords.mRecords;
        // The subclass for turns by hole inherits this method, so the room's rule decides whether
        // stroke counts affect the turn.
        if (Room.m_GameRuleType == eGAME_RULE.STROKE_TAG_HOLE) viewed.NextTurn(holeIndex);
        else viewed.NextTurn(holeIndex, records.GetHoleShotCount(holeIndex), records.GetTotlaShotCount());
        GetOrCreateGolfer(viewed);
        CPlayerManager.SetActive(viewed.userVexaKey, viewed.CharType, true, viewed.IsFriendChar());
    }

    protected override void OnNextShot(NextShot next)
    {
        if (Room.GetPlayerByVexaID(next.VexaID) is not { } player) return;
        if (!next.IsTagChange) player.NextTurn(next.HoleIndex, next.ShotCount, player.mRoundingRecords.mRecords.GetTotlaShotCount());
        CPlayer? previousGolfer = CPlayerManager.CurPlayerInstance();
        // the same golfer goes to the ball anyway
        if (GetOrCreateGolfer(player) is not { } golfer || ReferenceEquals(golfer, previousGolfer)) return;
        // the previous golfer may have played automatically
        if (golfer.m_bMyPlayer && Room.IsAutoPlayAble) golfer.AutoPlayer.IsAutoPlaying = Room.IsAutoPlayMode;
        golfer.SetState(GameEngine.m_nRoundingIndex == 1 ? PLAYERSTATE.PS_INIT : PLAYERSTATE.PS_AIM);
        // Only a change within one participant's deck goes on from here; with no previous golfer,
        // or somebody else's, the active one stays.
        if (previousGolfer?.mVexaID != next.VexaID) return;
        CPlayerManager.SetActive(next.VexaID, player.CharType, true, player.IsFriendChar());
        // the golfer must stand at the ball first
        if (next.ShotCount != 1 && !next.IsMulligan) MessageQueue.SendEvent("GameRule/PlayTag", 0.001f, []);
    }

    public void PlayTag() => CPlayerManager.CurPlayerInstance()?.ShowArrival();
}
