/*
 * Shows both teams of a finished match, from the entry in the match list and the server's detailed
 * answer. The colours follow attack and defence, so the player's team is red in a defence. Names,
 * points and clubs are therefore set through ownDeck and opponentDeck, but golfers and results
 * through the blue and red decks, which is how the record holds them.
 */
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
        // The metadata and INFO are required, whereas detail may be null, and is therefore read
        // with ?. below.
        TeamMatchRecordInfo match = metadata!.Get<TeamMatchRecordInfo>("INFO")!;
        var detail = metadata!.Get<JsonNode>("DETAIL_INFO") as JsonObject;
        // The record is parsed as a JSON text of its own. Without one the text is empty, and
        // ParseJSON turns the resulting exception into null.
        var record = new TeamMatchRecord(ParseJSON($"{detail?["playRecord"]}"));
        if (CStageData.Instance.GetStage((uint)record.StageID) is { } stage)
        {
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_courseIcon);
            m_courseName.text = TeamMatchStages.GetCourseName(stage);
        }
        (DeckResult ownDeck, DeckResult opponentDeck) = match.IsDefense ? (m_redDeck, m_blueDeck) : (m_blueDeck, m_redDeck);
        ownDeck.SetTeam(Login.teamName, match.PointChange, isMine: true);
        opponentDeck.SetTeam(match.Opponent.userName, (int)TeamRankLine.ParseNumber(detail?["opponentLPChange"]), isMine: false);
        ownDeck.m_clubName.Show(TeamMatches.GetOwnTeam());
        opponentDeck.m_clubName.Show(match.Opponent);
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
