using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>A match hole by hole. The one who attacked is blue.</summary>
public sealed class UITeamMatchRecordInfoDetail : UIPopupBase
{
    public DeckResult m_blueDeck;
    public DeckResult m_redDeck;
    public Q4Text m_courseName;
    public Image m_courseIcon;

    /// <param name="metadata">Tells by "INFO" which match it is, and by "DETAIL_INFO" what the server knows of it.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        TeamMatchRecordInfo match = metadata!.Get<TeamMatchRecordInfo>("INFO")!;
        var detail = metadata!.Get<JsonNode>("DETAIL_INFO") as JsonObject;
        JsonObject record = ParseJSON($"{detail?["playRecord"]}");
        if (CStageData.Instance.GetStage((uint)TeamRankLine.Number(record["StageID"])) is { } stage)
        {
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_courseIcon);
            m_courseName.text = TeamMatchStages.NameOf(stage);
        }
        (DeckResult own, DeckResult other) = match.IsDefense ? (m_redDeck, m_blueDeck) : (m_blueDeck, m_redDeck);
        own.SetTeam(LoginData.Instance.teamName, match.Change, isMine: true);
        other.SetTeam(match.Opponent.userName, (int)TeamRankLine.Number(detail?["opponentLPChange"]), isMine: false);
        int holes = (int)TeamRankLine.Number(record["PlayHoleCount"]);
        m_blueDeck.SetHoles(List<eCHAR_TYPE>("Blue_Deck"), List<eRESULT>("Blue_Results"), holes);
        m_redDeck.SetHoles(List<eCHAR_TYPE>("Red_Deck"), List<eRESULT>("Red_Results"), holes);

        T[] List<T>(string name) where T : struct, Enum => record[name] is not JsonArray told ? []
            : [.. told.Select(static entry => Enum.TryParse($"{entry}", out T value) ? value : default)];
    }

    /// <summary>Matches without a record have none to show.</summary>
    static JsonObject ParseJSON(string text)
    {
        try
        {
            return JsonNode.Parse(text) as JsonObject ?? [];
        }
        catch (System.Text.Json.JsonException)
        {
            return [];
        }
    }
}
