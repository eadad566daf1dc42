using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The details of a match, hole by hole. The attacking team is blue.</summary>
public sealed class UITeamMatchRecordInfoDetail : UIPopupBase
{
    public DeckResult m_blueDeck;
    public DeckResult m_redDeck;
    public Q4Text m_courseName;
    public Image m_courseIcon;

    /// <param name="metadata">"INFO" is the match, and "DETAIL_INFO" the server's data about it.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        TeamMatchRecordInfo match = metadata!.Get<TeamMatchRecordInfo>("INFO")!;
        var detail = metadata!.Get<JsonNode>("DETAIL_INFO") as JsonObject;
        var record = new TeamMatchRecord(ParseJSON($"{detail?["playRecord"]}"));
        if (CStageData.Instance.GetStage((uint)record.StageID) is { } stage)
        {
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_courseIcon);
            m_courseName.text = TeamMatchStages.NameOf(stage);
        }
        (DeckResult own, DeckResult other) = match.IsDefense ? (m_redDeck, m_blueDeck) : (m_blueDeck, m_redDeck);
        own.SetTeam(Login.teamName, match.Change, isMine: true);
        other.SetTeam(match.Opponent.userName, (int)TeamRankLine.Number(detail?["opponentLPChange"]), isMine: false);
        own.m_clubName.Show(TeamMatches.GetOwnTeam());
        other.m_clubName.Show(match.Opponent);
        m_blueDeck.SetHoles(record.BlueDecks, record.BlueResults, record.PlayHoleCount);
        m_redDeck.SetHoles(record.RedDecks, record.RedResults, record.PlayHoleCount);
    }

    /// <summary>Null for matches without a record.</summary>
    static JsonNode? ParseJSON(string text)
    {
        try
        {
            return JsonNode.Parse(text);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }
}
