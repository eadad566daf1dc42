using System.Collections;
using static NetMessage.eSINGLE_GAME_MODE;

namespace Plumefrolic;

/// <content>The near-pin games, which count distances instead of strokes.</content>
public sealed partial class UIRoundResultSingle
{
    const uint LastRankWithBadge = 5;

    public SceneObject minigameResultTitle;
    public SceneObject minigameResultContent;
    public Q4Text[] minigameDistanceTextList;
    public Lettering minigameTotalDistance;
    public Q4Text m_minigameUnit;
    public SceneObject minigameRankingAchieve;
    public Q4Text minigameRankingAchieveText;

    /// <summary>Requests the ranking, which only exists during a season.</summary>
    static IEnumerator RequestRanking()
    {
        if (NearPin.m_minigameInfo.periodKey == 0) yield break;
        bool hasAnswer = false;
        NearPin.RequestRanks(() => hasAnswer = true);
        for (float waitedSeconds = 0f; !hasAnswer && waitedSeconds < MaxRankingWaitSeconds; waitedSeconds += Clock.Delta) yield return null;
    }

    void ShowDistances()
    {
        SoundManager.Instance?.PlayGameSE("SE_Play_UI_result_text", 1f);
        minigameResultContent.Active = true;
        string unit = DistanceUnits.GetDistanceUnitString();
        for (int shot = 0; shot < minigameDistanceTextList.Length; shot++)
            minigameDistanceTextList[shot].text = $"{FormatDistance(NearPin.GetRemainDistanceListAsShotNumber(shot))} {unit}";
        minigameTotalDistance.Content = FormatDistance(NearPin.TotalDistance);
        m_minigameUnit.text = unit;
        uint rank = NearPin.GetCurrentMyRank();
        minigameRankingAchieve.Active = m_currentSingleGameMode != SINGLE_GAME_MODE_LEAGUE && rank is >= 1 and <= LastRankWithBadge
            && NearPin.IsTop5(UIMinigameDistanceInfo.TruncateForText(NearPin.TotalDistance));
        minigameRankingAchieveText.text = CTextData.GetTextFormat("MINIGAME_RESULT_RANKING", rank);
    }

    static string FormatDistance(float distance) => UIMinigameDistanceInfo.FormatDistance(DistanceUnits.GetDistance(distance));
}
