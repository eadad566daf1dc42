/*
 * Checks how a team match is scored hole by hole, and that it survives being stored. CreateMatch
 * turns pairs of stroke counts into the holes of blue (ours) and red (theirs). The first tests ask
 * this data for lead, decision and result, the others send it through TeamMatchRecord's JSON or
 * through DataSerializer and compare what comes back.
 */
using System.Text.Json.Nodes;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TeamMatchSaveTests
{
    /// <summary>The strokes of both teams on each hole.</summary>
    static TeamMatchLocalSaveData CreateMatch(params (int Ours, int Theirs)[] holes)
    {
        var match = new TeamMatchLocalSaveData { StageID = 1015 };
        foreach ((int ours, int theirs) in holes)
        {
            match.BlueData.ShotDatas.Add(CreateHole(ours, eCHAR_TYPE.D01));
            match.RedData.ShotDatas.Add(CreateHole(theirs, eCHAR_TYPE.D02));
        }
        return match;

        // A hole's score is its number of shots, so blank shots are enough. The nested braces set
        // charType on objects that the constructors have already made and don't create new ones.
        static TeamMatchShotData CreateHole(int strokes, eCHAR_TYPE golfer) => new()
        {
            ShotDatas = [.. Enumerable.Range(0, strokes).Select(static _ => new TeamMatchShotInfo())],
            MatchShotBase = { DeckInfo = { charType = golfer } },
        };
    }

    [Fact]
    public void A_match_is_decided_when_the_lead_exceeds_the_holes_left_and_who_won_last_begins()
    {
        TeamMatchLocalSaveData match = CreateMatch((4, 5), (4, 4), (3, 5), (5, 4), (4, 5), (4, 5), (4, 5), (4, 4), (4, 4));
        // The argument is the number of holes played. A won hole counts one, whatever its margin:
        // 3 against 5 raises the lead from 1 to 2.
        Assert.Equal([0, 1, 1, 2, 1, 2, 3, 4], Enumerable.Range(0, 8).Select(match.GetLead));
        // After 6 holes, the lead of 3 equals the 3 holes left, so red could still draw. After 7,
        // it is 4 with 2 left.
        Assert.Equal([false, false, false, false, false, false, false, true, true, true], Enumerable.Range(0, 10).Select(match.IsDecided));
        // Blue begins the first hole. After the halved second hole, the earlier winner keeps the
        // right to begin, and red gets it just once, after winning the fourth.
        Assert.Equal([true, true, true, true, false, true], Enumerable.Range(0, 6).Select(match.IsBlueFirst));
    }

    [Fact]
    public void A_halved_match_goes_to_its_last_hole()
    {
        TeamMatchLocalSaveData match = CreateMatch([.. Enumerable.Repeat((4, 4), 9)]);
        Assert.False(match.IsDecided(8));
        // A lead of 0 doesn't exceed 0 holes left, so the end of the last hole has to decide the
        // match by itself.
        Assert.True(match.IsDecided(9));
        match.PlayHoleCount = 9;
        Assert.Equal(eRESULT.DRAW, match.GetResult());
    }

    [Fact]
    public void A_saved_match_reads_back_and_accepts_both_names_of_a_result()
    {
        TeamMatchLocalSaveData match = CreateMatch((4, 5), (5, 4), (4, 4));
        match.PlayHoleCount = 2;
        var record = new TeamMatchRecord(match);
        // Compared as a string, so the order of the keys matters as well. All three holes are
        // listed although two were played, and a halved hole is THIRD_ for both teams.
        const string Text = """{"StageID":1015,"Blue_Deck":["D01","D01","D01"],"Red_Deck":["D02","D02","D02"],"Blue_Results":["FIRST_","SECOND_","THIRD_"],"Red_Results":["SECOND_","FIRST_","THIRD_"],"PlayHoleCount":2}""";
        Assert.Equal(Text, record.JsonObject.ToJsonString());
        // Changes two things at once: WINNER must be read as the same result as FIRST_, and the
        // unknown golfer D99 must leave red's list empty instead of causing an exception.
        var readBack = new TeamMatchRecord(JsonNode.Parse(Text.Replace("FIRST_", "WINNER").Replace("D02", "D99")));
        Assert.Equal(record.BlueResults, readBack.BlueResults);
        Assert.Empty(readBack.RedDecks);
    }

    [Fact]
    public void A_match_is_saved_with_all_its_strokes_and_golfers()
    {
        TeamMatchLocalSaveData match = CreateMatch((4, 5));
        // The values are hidden deep on purpose, in a dictionary here and in a list within a list
        // below, where a serializer that skips nested data would lose them.
        match.RedData.UserInfo.dicEnemyFriendProfile[eCHAR_TYPE.D02] = new FriendCharacterProfile { otherAbt = [1, 2, 3, 4, 5] };
        match.BlueData.ShotDatas[0].ShotDatas[1].EndPos = new(1f, 2f, 3f);
        // Deserialize fills an object it is given. A fresh one makes sure that the values come
        // from the saved data.
        var readBack = new TeamMatchLocalSaveData();
        Assert.True(DataSerializer.Deserialize(DataSerializer.Serialize(match), readBack));
        Assert.Equal([1, 2, 3, 4, 5], readBack.RedData.UserInfo.dicEnemyFriendProfile[eCHAR_TYPE.D02].otherAbt);
        Assert.Equal(new(1f, 2f, 3f), readBack.BlueData.ShotDatas[0].ShotDatas[1].EndPos);
    }
}
