using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The result of a download.</summary>
/// <param name="Round">Null if the download failed.</param>
/// <param name="CanRetry">Whether another attempt may find other holes.</param>
/// <param name="Error">The web server's last error.</param>
/// <param name="IsCancelled">Whether the download was cancelled or replaced by another one.</param>
public readonly record struct ReplayDownloadResult(ReplayRoundData? Round, bool CanRetry = false, string Error = "",
    bool IsCancelled = false);

/// <summary>Assembles an opponent's round from holes that players have recorded. The callback is called exactly once.</summary>
sealed class ReplayDownload(ReplayAIDownloadInfo requirements, CStage stage, Action<ReplayDownloadResult> onCompleted)
{
    const int MaxFailures = 100;

    /// <summary>Lets the server choose a cup for which the other opponents find recordings, too.</summary>
    const int MostPlayedCup = 0;

    /// <summary>Seconds to wait for an answer, which never arrives without a network connection.</summary>
    const float ResponseTimeout = 20f;

    readonly ReplayRoundData round = new() { StageId = stage.mID };
    readonly List<int> chosen = [];
    int failureCount;
    int requestCount;

    /// <summary>The number of unsuitable recordings of the current hole.</summary>
    int unsuitableCount;

    public bool IsRunning { get; private set; }

    int Next => round.ReplayHoleDataList.Count;

    /// <summary>The cup that the next hole must have, if any.</summary>
    byte? RequiredCup => requirements.m_fiexdHoleCupIndexes?[Next];

    public void Start()
    {
        IsRunning = true;
        RequestHole();
    }

    public void Cancel() => End(new ReplayDownloadResult(null, IsCancelled: true));

    void End(ReplayDownloadResult result)
    {
        if (!IsRunning) return;
        IsRunning = false;
        onCompleted(result);
    }

    void RequestHole()
    {
        if (!IsRunning) return;
        Hole hole = ChooseHole();
        sbyte score = requirements.m_fixedScores is { } scores ? scores[Next]
            : Next == requirements.m_playHoleCount - 1 && requirements.m_isMatchGame ? ReplayAIDownloadInfo.PlayOffScore
            : AiOpponents.GetMatchAIRandomScore(requirements.m_matchLadderPoint, hole.mID);
        if (score == ReplayAIDownloadInfo.PlayOffScore) Add(ExtraHoleMaker.Create(stage, hole, Next));
        else RequestRecording(hole, score);
    }

    /// <summary>
    /// A match uses random holes of the stage, each once as long as there are others. The player's first match starts with the stage's
    /// first hole.
    /// </summary>
    Hole ChooseHole()
    {
        int index = Next;
        if (!requirements.m_isSingleLeague && requirements.m_isMatchGame)
        {
            int[] unusedHoles = [.. Enumerable.Range(0, stage.HoleCount).Except(chosen)];
            index = unusedHoles.Length == 0 ? RandomSource.Shared.Range(0, stage.HoleCount)
                : unusedHoles[Matches.IsFirstMatchGame ? 0 : RandomSource.Shared.Range(0, unusedHoles.Length)];
            chosen.Add(index);
        }
        if (requirements.m_isSingleLeague && index == stage.HoleCount)
            return CCourseData.Instance.GetHoleByID(CTerrain.GetMatchHoles(stage)[index])!;
        return stage.GetHoleByIndex(index % stage.HoleCount + 1)!;
    }

    void RequestRecording(Hole hole, sbyte score)
    {
        int request = ++requestCount;
        WebManager web = Web;
        (int id, int key) = ((int)hole.mID, (Math.Max(requirements.m_randKey, 1) - 1 + unsuitableCount) % ReplayAIDownloadInfo.MaxKeys + 1);
        int cup = RequiredCup
            ?? (requirements.SimultaneousRounds is null ? RandomSource.Shared.Range(1, CConst.MAX_HOLECUP_COUNT + 1) : MostPlayedCup);
        var query = new RecordedHoleQuery(id, score, cup, key) { Power = requirements.m_distanceByHole?[Next] };
        if (requirements.IsAutoPlayData) web.GAME_REQ_GET_PLAYDATA_FOR_SINGLE_LEAGUE_AUTO_PLAY_DATA(query, OnAnswer, OnFailure);
        else if (requirements.m_isSingleLeague) web.GAME_REQ_GET_PLAYDATA_FOR_SINGLE_LEAGUE_AI_DATA(query, OnAnswer, OnFailure);
        else web.GAME_REQ_GET_PLAYDATA_FOR_MATCH_AI_DATA(id, score, OnAnswer, OnFailure);
        CEngine.Instance?.StartRoutine(AbortAfterTimeout(request));

        void OnAnswer(JsonNode? answer)
        {
            if (request == requestCount) HandleAnswer(answer, hole, score);
        }

        void OnFailure(JsonNode? failure)
        {
            if (request == requestCount) End(new ReplayDownloadResult(null));
        }
    }

    IEnumerator AbortAfterTimeout(int request)
    {
        yield return Wait.Seconds(ResponseTimeout);
        if (request == requestCount) End(new ReplayDownloadResult(null));
    }

    bool IsSuitable(ReplayHoleData recorded, sbyte score) => requirements.SimultaneousRounds is not { } others
        || recorded.HoleRecord.mScore == score
        && (RequiredCup is not { } cup || cup == recorded.HoleLoadingInfo.envHolecupIndex)
        && !others.Any(other => other.GetHole(recorded.HoleId) is { } theirs && recorded.HasStrokesOf(theirs));

    void HandleAnswer(JsonNode? answer, Hole hole, sbyte score)
    {
        if (answer is not JsonObject fields) End(new ReplayDownloadResult(null));
        else if (fields.ContainsKey("errCode")) Retry($"{fields["errString"]}");
        else if (Read(fields) is not { } recorded || recorded.HoleId != hole.mID) Retry("");
        else if (IsSuitable(recorded, score)) Add(recorded);
        else if (++unsuitableCount < ReplayAIDownloadInfo.MaxKeys) RequestRecording(hole, score);
        else End(new ReplayDownloadResult(null));
    }

    /// <summary>Reads a recording of another player, which may contain anything.</summary>
    static ReplayHoleData? Read(JsonObject answer)
    {
        try
        {
            ReplayHoleData? hole = ReplayDataManager.ReadHole($"{answer["playData"]}".Replace("\"", "", StringComparison.Ordinal));
            hole?.PlayerDeckInfo.DeckInfoList.ForEach(UpgradeOldDeck);
            return hole is not null && hole.IsHoleDataValidation(hole.HoleRecord.mPar, hole.HoleRecord.mScore)
                && ReplayInspection.IsValidOpponent(hole)
                ? hole : null;
        }
        catch (Exception exception) when (exception is FormatException or InvalidDataException or JsonException or NullReferenceException)
        {
            return null;
        }
    }

    /// <summary>Converts old recordings, which have fewer pieces of gear and other cards.</summary>
    static void UpgradeOldDeck(PLAY_DECK_INFO golfer)
    {
        var current = new PLAY_DECK_INFO();
        if (golfer.eqGearsInfo.Length < current.eqGearsInfo.Length) golfer.eqGearsInfo = CopyInto(golfer.eqGearsInfo, current.eqGearsInfo);
        if (golfer.eqGearTotalAbt.Length < current.eqGearTotalAbt.Length)
            golfer.eqGearTotalAbt = CopyInto(golfer.eqGearTotalAbt, current.eqGearTotalAbt);
        if (golfer.caddieAbt.Length < current.caddieAbt.Length) golfer.caddieAbt = CopyInto(golfer.caddieAbt, current.caddieAbt);
        if (golfer.eqSkillCardId.Length < current.eqSkillCardId.Length) golfer.eqSkillCardId = current.eqSkillCardId;
        if (golfer.eqSkillCardLevel.Length < current.eqSkillCardLevel.Length) golfer.eqSkillCardLevel = current.eqSkillCardLevel;
    }

    static T[] CopyInto<T>(T[] old, T[] empty)
    {
        old.CopyTo(empty, 0);
        return empty;
    }

    void Add(ReplayHoleData hole)
    {
        failureCount = unsuitableCount = 0;
        requestCount++;
        round.HolePlayOrderList.Add(hole.HoleId);
        round.AddReplayHoleData(hole);
        if (Next < requirements.m_playHoleCount)
        {
            RequestHole();
            return;
        }
        round.SortHolePlayOrder();
        End(new ReplayDownloadResult(round));
    }

    /// <summary>Only a match can use another hole instead.</summary>
    void Retry(string error)
    {
        requestCount++;
        if (requirements.m_isSingleLeague) End(new ReplayDownloadResult(null, Error: error));
        else if (++failureCount >= MaxFailures) End(new ReplayDownloadResult(null, CanRetry: true, error));
        else
        {
            if (chosen.Count > 0) chosen.RemoveAt(chosen.Count - 1);
            RequestHole();
        }
    }
}
