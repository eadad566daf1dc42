using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>
/// A participant that plays a recorded round: what its golfer did then comes back as the notices that a server would send.
/// </content>
public partial class NetPlayer
{
    /// <summary>None for somebody who plays now.</summary>
    public virtual ReplayDataControl? ReplayDataControlClass { get; private set; }

    public void ClearReplayDataControl() => ReplayDataControlClass = null;

    protected void Replay(ReplayRoundData round) => ReplayDataControlClass = new ReplayDataControl(round);

    /// <summary>What its golfers had eaten makes them as strong as they were.</summary>
    protected void BringTreats(List<BuffSimpleInfo>? eaten)
    {
        if (eaten is { } treats) (buffInfos, buffCount) = ([.. treats], (byte)treats.Count);
    }

    /// <summary>
    /// Goes to a hole. One that was cut off is known from its next stroke on: those before it count, and have led to where that one begins.
    /// </summary>
    public virtual void TurnRecording(uint holeId)
    {
        if (ReplayDataControlClass is not { } replay) return;
        replay.CurrentHoleId = holeId;
        if (replay.CurrentHoleRecordData is not { } played || replay.GetShotTimeline(replay.UnseenStrokes) is not { } first
            || Records.GetHoleRecord(played.mHole) is not null) return;
        Vector3 ball = first.PlayerShotData.BallPosition;
        while (Records.GetShotRecordCount() < replay.UnseenStrokes)
        {
            ShotRecord stroke = mRoundingRecords.CreateNextShotRecord(played.mHole, played.mPar);
            stroke.CurBallPos = stroke.PreBallPos = ball;
            Records.PushShotRecord(stroke);
        }
    }

    /// <summary>
    /// What worked on the ball when the next stroke was recorded, with what the team gave: an opponent's holes come from several players.
    /// Null where nothing is recorded.
    /// </summary>
    public IEnumerable<AbilityData>? GetRecordedAbility(eCHAR_TYPE chartype)
    {
        if (ReplayDataControlClass?.CurrentHoleReplayData is not
            {
                IsExtraTimeHole: false,
                PlayerDeckInfo.DeckInfoList: { Count: > 0 } team
            } hole) return null;
        int turn = hole.HoleLoadingInfo.holeArrayIndex;
        int stroke = Records.GetHoleShotNumber() - 1;
        PLAY_DECK_INFO golfer = team[hole.GameRule switch // they took turns, and the opponent may have only one golfer
        {
            _ when ReplayDataControlClass.GetShotTimeline(stroke) is { Golfer: var told } && told >= 0 && told < team.Count => told,
            eGAME_RULE.STROKE_TAG_HOLE or eGAME_RULE.STROKE_TAG_HOLE_CUT => turn % team.Count,
            eGAME_RULE.STROKE_TAG_SHOT => (turn + stroke) % team.Count,
            _ => Math.Clamp(GetDeckIndex(chartype), 0, team.Count - 1),
        }];
        return HelpOf(golfer).Where(static help => !help.IsTeamAbility()) // two cards of a kind help twice
            .Concat(team.SelectMany(HelpOf).Where(static help => help.IsTeamAbility()).Distinct());

        static IEnumerable<AbilityData> HelpOf(PLAY_DECK_INFO deck) => AbilitiesOf(deck).Concat(CharacterStats.CardsOf(deck));
    }

    /// <summary>Takes a stroke of the hole, from 0. What the last one found belongs to the golfer from now on.</summary>
    public void SetCurrentShotTimeline(int shotCount)
    {
        if (ReplayDataControlClass is not { } replay || replay.GetShotTimeline(shotCount) is var next && next == replay.CurrentShotTimeline)
            return;
        if (replay.CurrentShotAcquiredSkillType is not SKILL.NONE and var found)
            GetSpecialSkill(found, SKILL.COUNT, IsAcquiredSpecialSkillInCurrentHole()); // luck may have brought it, and no box
        replay.CurrentShotTimeline = next;
    }

    /// <summary>Does again what the golfer's player did, if its time has come.</summary>
    public void UpdateReplayPlayActionData(int shotCount)
    {
        if (ReplayDataControlClass?.GetPlayActionData(shotCount, UpdateTime) is not { } action) return;
        Network.PushNotice(new sGAME_NOT_GAME_CONTROL_PLAY { controlPlayer = userVexaKey, gameControlPlayData = action.PlayerActionData });
    }

    /// <summary>Strikes the ball, if its time has come.</summary>
    public void UpdateReplayShotData(int shotCount)
    {
        if (ReplayDataControlClass?.GetShotData(shotCount, UpdateTime) is not { } shot
            || CPlayerManager.GetRoomPlayerByVexaID(userVexaKey) is not { } golfer) return;
        UpdateTime = 0f;
        golfer.StrikeAgain(shot);
    }
}
