namespace Plumefrolic;

/// <summary>
/// An opponent for a ranked match: a recorded round on the match's stage, as strong as the player's points suggest. Its player gets another
/// name and other clothes. If the server has no recording, a computer-controlled golfer plays instead.
/// </summary>
public sealed class MatchOpponent
{
    const uint DefaultStage = 1010;

    /// <summary>The greatest difference between the opponents' points in grades that depend on the rank.</summary>
    const int MaxPointDifference = 100;

    /// <summary>The golfers that opponents play. The player may not have all of them.</summary>
    static readonly eCHAR_TYPE[] OpponentGolfers = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03, eCHAR_TYPE.D04, eCHAR_TYPE.D06];

    public required uint StageId { get; init; }

    public required PLAY_DECK_INFO Golfer { get; init; }

    public required string Name { get; init; }

    public required eMATCH_GRADE Grade { get; init; }

    public required ushort LadderPoint { get; init; }

    /// <summary>The golfer's level. A golfer from a recording gets the level of the player's own.</summary>
    public int Level { get; init; } = Golfers.GetHaveCharacterSlot(Golfers.GetCharacterDeck(eDeckType.match)[0])?.level ?? 1;

    /// <summary>The account of a real player; null for other opponents.</summary>
    public long? Key { get; init; }

    /// <summary>The opponent when a round with another player begins.</summary>
    public static MatchOpponent FromPlayer(NetPlayer player) => new()
    {
        StageId = Terrain.mCurStage.mID, Golfer = player.GetPlayDeckInfo()[0], Name = player.DisplayName, Grade = player.grade,
        LadderPoint = player.matchLadderPoint, Level = player.GetPlayDeckInfo()[0].level, Key = player.userVexaKey,
    };

    /// <param name="onFound">Always called with an opponent in the end, unless the search is cancelled.</param>
    public static void Search(Action<MatchOpponent> onFound)
    {
        AiOpponents.ClearReplayData();
        MatchCourseData? course = Matches.GetMatchGradeCourseRule(Matches.Grade);
        uint stage = course is { stage_list: { Length: > 0 } stages }
            ? (uint)stages[RandomSource.Shared.Range(0, stages.Length)] : DefaultStage;
        int holeCount = Matches.HoleCount;
        Replays.RequestDownloadReplayRoundData(new ReplayAIDownloadInfo(stage, holeCount + 1)
        {
            m_isMatchGame = true, m_matchLadderPoint = Matches.mMatchInfo?.ladderPoint ?? 0,
        }, result => onFound(result.Round is { } round ? FromRecordedRound(round) : CreateDefault(stage, holeCount)));
    }

    /// <summary>The fixed opponent of the tutorial match, for whom no search is needed.</summary>
    public static MatchOpponent CreateForTutorial(Act act)
    {
        AiOpponents.ClearReplayData();
        uint stage = act.mStageId;
        string name = ReplayDataManager.GetReplayLocalRecordAssetsPath(act.mID, 1);
        if (CStageData.Instance.GetStage(stage) is { } course && ReplayDataManager.LoadFromContent(name, course) is { } round)
            return FromRecordedRound(round);
        return CreateDefault(stage, Matches.HoleCount);
    }

    static MatchOpponent FromRecordedRound(ReplayRoundData round)
    {
        MatchOpponent opponent = Create(round.StageId, round.ReplayHoleDataList[0].PlayerDeckInfo.DeckInfoList[0]);
        (round.Grade, round.MatchLadderPoint) = (opponent.Grade, opponent.LadderPoint);
        AiOpponents.AddReplayRoundDataForAI(round, opponent.Name, tagPlayCharCount: 1);
        Matches.MatchHoleIds = [.. round.HolePlayOrderList];
        return opponent;
    }

    static MatchOpponent CreateDefault(uint stageId, int holeCount)
    {
        CStage stage = CStageData.Instance.GetStage(stageId)!;
        List<uint> holeIds = [.. Enumerable.Range(1, stage.HoleCount).Select(holeIndex => stage.GetHoleByIndex(holeIndex)!.mID)];
        if (!Matches.IsFirstMatchGame) CUtil.Shuffle(holeIds);
        Matches.MatchHoleIds = [.. holeIds.Take(holeCount + 1)];
        MatchOpponent opponent = Create(stageId, Golfers.MakeDeckInfo(eCHAR_TYPE.D01));
        SetDefaultCaddie(opponent.Golfer);
        return opponent;
    }

    static MatchOpponent Create(uint stageId, PLAY_DECK_INFO golfer)
    {
        sCACHE_MATCH_INFO ownInfo = Matches.mMatchInfo ?? new();
        MatchGradeData rule = Matches.GetMatchGradeRule(ownInfo.grade);
        int points = ownInfo.grade < eMATCH_GRADE.MASTER ? RandomSource.Shared.Range(rule.minLP, rule.maxLP + 1)
            : Math.Max(ownInfo.ladderPoint + RandomSource.Shared.Range(-MaxPointDifference, MaxPointDifference), rule.minLP);
        SetGolferAndCostume(golfer);
        return new MatchOpponent
        {
            StageId = stageId, Golfer = golfer, Grade = ownInfo.grade, LadderPoint = (ushort)points,
            Name = Matches.IsFirstMatchGame ? AiOpponents.FirstAIName : AiOpponents.RandomAIName,
        };
    }

    /// <summary>The golfer comes with the default caddie, without a costume.</summary>
    static void SetDefaultCaddie(PLAY_DECK_INFO golfer) =>
        (golfer.caddie, golfer.caddieCostume) = (GolferRoster.GetStartingCaddie(golfer.charType), new int[golfer.caddieCostume.Length]);

    /// <summary>The first opponent always has the same golfer and clothes; later ones are drawn at random.</summary>
    static void SetGolferAndCostume(PLAY_DECK_INFO golfer)
    {
        eCHAR_TYPE player = Golfers.GetCharacterDeck(eDeckType.match)[0];
        if (Matches.IsFirstMatchGame && Matches.GetCinematicAIData(player) is { } firstOpponent)
        {
            (golfer.charType, golfer.level) = (firstOpponent.enemyCharType, 1);
            SetDefaultCaddie(golfer);
            golfer.costume = [firstOpponent.enemyClothesId, firstOpponent.enemyHairId, firstOpponent.enemyFaceId, firstOpponent.enemyBagId];
            return;
        }
        golfer.charType = OpponentGolfers[RandomSource.Shared.Range(0, OpponentGolfers.Length)];
        AICostumeBookSet[] looks = [.. Costumes.GetAiCostumeBookSetList().Where(look => look.character == golfer.charType)];
        golfer.costume =
        [
            Draw(static look => look.clothes_id), Draw(static look => look.hair_id), Draw(static look => look.face_id),
            Draw(static look => look.bag_id),
        ];

        int Draw(Func<AICostumeBookSet, int> part)
        {
            int[] ids = [.. looks.Select(part).Where(static id => id > 0)];
            return ids.Length > 0 ? ids[RandomSource.Shared.Range(0, ids.Length)] : 0;
        }
    }
}
