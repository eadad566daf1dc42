namespace Plumefrolic;

/// <summary>
/// Finds somebody to play against: a round that was recorded on the holes of the match, as good as the player's points say. Its player
/// appears under another name and in other clothes. If the server has none, a golfer of the house comes and plays the holes anew: nobody is
/// sent home.
/// </summary>
public sealed class MatchOpponent
{
    const uint HomeStage = 1010;

    /// <summary>Among the grades that go by places, opponents have so many points more or less.</summary>
    const int Near = 100;

    /// <summary>The golfers that opponents play. The player may not have all of them.</summary>
    static readonly eCHAR_TYPE[] Comers = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03, eCHAR_TYPE.D04, eCHAR_TYPE.D06];

    static AINPCManager Recorded => AINPCManager.Instance;

    public required uint StageId { get; init; }

    public required PLAY_DECK_INFO Golfer { get; init; }

    public required string Name { get; init; }

    public required eMATCH_GRADE Grade { get; init; }

    public required ushort LadderPoint { get; init; }

    /// <summary>Of the golfer. A golfer from a recording is as far as the player's own.</summary>
    public int Level { get; init; } = Golfers.GetHaveCharacterSlot(Golfers.GetCharacterDeck(eDeckType.match)[0])?.level ?? 1;

    /// <summary>The account of somebody who plays himself.</summary>
    public long? Key { get; init; }

    /// <summary>Somebody in the room whose round begins.</summary>
    public static MatchOpponent Of(NetPlayer player) => new()
    {
        StageId = CTerrain.Instance.mCurStage.mID, Golfer = player.GetPlayDeckInfo()[0], Name = player.ShownName, Grade = player.grade,
        LadderPoint = player.matchLadderPoint, Level = player.GetPlayDeckInfo()[0].level, Key = player.userVexaKey,
    };

    /// <param name="found">Hears of an opponent in any case, unless the search is broken off.</param>
    public static void Search(Action<MatchOpponent> found)
    {
        Recorded.ClearReplayData();
        MatchCourseData? course = Matches.GetMatchGradeCourseRule(Matches.Grade);
        uint stage = course is { stage_list: { Length: > 0 } stages }
            ? (uint)stages[RandomSource.Shared.Range(0, stages.Length)] : HomeStage;
        int holes = Matches.HoleCount;
        Replays.RequestDownloadReplayRoundData(new ReplayAIDownloadInfo(stage, holes + 1)
        {
            m_isMatchGame = true, m_matchLadderPoint = Matches.mMatchInfo?.ladderPoint ?? 0,
        }, result => found(result.Round is { } round ? OfRound(round) : OfHouse(stage, holes)));
    }

    /// <summary>
    /// Whom newcomers meet in the match that is explained to them: somebody who always plays the same. Nobody has to be looked for.
    /// </summary>
    public static MatchOpponent First(Act act)
    {
        Recorded.ClearReplayData();
        uint stage = act.mStageId;
        string name = ReplayDataManager.GetReplayLocalRecordAssetsPath(act.mID, 1);
        if (CStageData.Instance.GetStage(stage) is { } course && ReplayDataManager.LoadShipped(name, course) is { } round)
            return OfRound(round);
        return OfHouse(stage, Matches.HoleCount);
    }

    static MatchOpponent OfRound(ReplayRoundData round)
    {
        MatchOpponent opponent = Make(round.StageId, round.ReplayHoleDataList[0].PlayerDeckInfo.DeckInfoList[0]);
        (round.Grade, round.MatchLadderPoint) = (opponent.Grade, opponent.LadderPoint);
        Recorded.AddReplayRoundDataForAI(round, opponent.Name, tagPlayCharCount: 1);
        Matches.RoomCourse = [.. round.HolePlayOrderList];
        return opponent;
    }

    static MatchOpponent OfHouse(uint stageId, int holes)
    {
        CStage stage = CStageData.Instance.GetStage(stageId)!;
        List<uint> course = [.. Enumerable.Range(1, stage.HoleCount).Select(place => stage.GetHoleByIndex(place)!.mID)];
        if (!Matches.IsFirstMatchGame) CUtil.Shuffle(course);
        Matches.RoomCourse = [.. course.Take(holes + 1)];
        MatchOpponent opponent = Make(stageId, Golfers.MakeDeckInfo(eCHAR_TYPE.D01));
        BringFriend(opponent.Golfer);
        return opponent;
    }

    static MatchOpponent Make(uint stageId, PLAY_DECK_INFO golfer)
    {
        sCACHE_MATCH_INFO own = Matches.mMatchInfo ?? new();
        MatchGradeData rule = Matches.GetMatchGradeRule(own.grade);
        int points = own.grade < eMATCH_GRADE.MASTER ? RandomSource.Shared.Range(rule.minLP, rule.maxLP + 1)
            : Math.Max(RandomSource.Shared.Range(own.ladderPoint - Near, own.ladderPoint + Near), rule.minLP);
        Dress(golfer);
        return new MatchOpponent
        {
            StageId = stageId, Golfer = golfer, Name = Matches.IsFirstMatchGame
                ? Recorded.FirstAIName : Recorded.RandomAIName, Grade = own.grade, LadderPoint = (ushort)points,
        };
    }

    /// <summary>The player's own caddies wear their things here.</summary>
    static void BringFriend(PLAY_DECK_INFO golfer) =>
        (golfer.caddie, golfer.caddieCostume) = (GolferRoster.FriendOf(golfer.charType), new int[golfer.caddieCostume.Length]);

    /// <summary>The first opponent is always the same one; later anybody may come, in any clothes that fit.</summary>
    static void Dress(PLAY_DECK_INFO golfer)
    {
        eCHAR_TYPE player = Golfers.GetCharacterDeck(eDeckType.match)[0];
        if (Matches.IsFirstMatchGame && Matches.GetCinematicAIData(player) is { } first)
        {
            (golfer.charType, golfer.level) = (first.enemyCharType, 1);
            BringFriend(golfer);
            golfer.costume = [first.enemyClothesId, first.enemyHairId, first.enemyFaceId, first.enemyBagId];
            return;
        }
        golfer.charType = Comers[RandomSource.Shared.Range(0, Comers.Length)];
        AICostumeBookSet[] looks = [.. CCostumeData.Instance.GetAiCostumeBookSetList().Where(look => look.character == golfer.charType)];
        golfer.costume =
        [
            Draw(static look => look.clothes_id), Draw(static look => look.hair_id), Draw(static look => look.face_id),
            Draw(static look => look.bag_id),
        ];

        int Draw(Func<AICostumeBookSet, int> part)
        {
            int[] fitting = [.. looks.Select(part).Where(static id => id > 0)];
            return fitting.Length > 0 ? fitting[RandomSource.Shared.Range(0, fitting.Length)] : 0;
        }
    }
}
