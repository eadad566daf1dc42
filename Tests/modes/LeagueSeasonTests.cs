/*
 * Drives league seasons on the device, from the server's answers through played rounds to
 * rankings, cup, finals, records and prizes. BeginSeason applies a start answer to the shared
 * SingleModeManager, PlayRound starts a round, adds three holes and reports a result, and the
 * tests read the outcome from Season. A round's latest try shows in the standings until
 * CompareBackupScore puts the better one back. Tests of a later login clear or replace the season
 * in memory and then apply the server's next answers.
 */
using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A season of the league, as the device calculates it.</summary>
public sealed class LeagueSeasonTests : WorldTest
{
    /// <summary>
    /// An accepted result adds these two perfect shots to the season, so a total of 2 proves that
    /// just one result was counted.
    /// </summary>
    static readonly SCOREINFO ScoreInfo = new() { perfectShotCnt = 2 };

    public LeagueSeasonTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        // Has to equal the key of the first entry in Members, or the season would have no player
        // of its own.
        LoginData.Instance.playerID = 1;
    }

    static SingleModeManager League => SingleModeManager.Instance;

    /// <summary>
    /// Read anew on each use, so the tests follow the manager to whichever season it holds after a
    /// login or a new start.
    /// </summary>
    static SingleModeData Season => League.m_data;

    /// <summary>
    /// The player has key 1 and index 0. The seven rivals have keys -1 to -7, which can't collide
    /// with it.
    /// </summary>
    static List<SINGLE_LEAGUE_MEMBER> Members => [.. Enumerable.Range(0, 8).Select(static index =>
        new SINGLE_LEAGUE_MEMBER { userVexaKey = index == 0 ? 1 : -index })];

    /// <summary>
    /// Asserts that the answer was accepted, so no test goes on with a refused season. Later
    /// answers refer to this season by its id 12.
    /// </summary>
    static void BeginSeason(eSINGLE_LEAGUE_TYPE type = eSINGLE_LEAGUE_TYPE.FULL) =>
        Assert.True(League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_SEASON_START
        {
            seasonId = 12, divisionIndex = 1, leagueType = type, leagueGearType = eGEAR_TYPE.PUTTER, singleLeagueMembers = Members,
            missionList = [eSINGLE_LEAGUE_MISSION.REGULAR_GAME, eSINGLE_LEAGUE_MISSION.PERFECTSHOT_COUNT],
        }, stageSeed: 2));

    /// <summary>
    /// Round numbers begin at 1 again in the finals, so the same number finds another game once the
    /// regular season has ended.
    /// </summary>
    static SingleLeagueGame GetGame(int round) => Season.GetGame(round)!;

    /// <summary>Plays a round in the same way as the game: hole by hole, and then the server's answer.</summary>
    static void PlayRound(int round, int score, byte rank = 1, int birdPoint = 0)
    {
        // A second result without a new StartRound is refused, so each try has to begin here.
        Season.StartRound(GetGame(round));
        // The whole score goes on the first hole and the other two add zero, which leaves the
        // total at score.
        for (int hole = 0; hole < 3; hole++) Season.AddHole(hole, hole == 0 ? score : 0, eRESULT.NOTPLAY);
        // The rank is whatever the test passes and isn't derived from the score. The points go in
        // both as bird points and as gear points, but the season works out the credited gear
        // points itself.
        Season.SetCurrentRoundResult(new SingleLeagueResult(score, rank, birdPoint, birdPoint, 1), ScoreInfo,
            [new BirdPointLine("Birdie", 1, 20f)]);
    }

    /// <summary>
    /// Joins rank, index and points in the order of the list, so comparing two strings notices a
    /// change in any of them.
    /// </summary>
    static string DescribeRanking(SingleModeData season) =>
        string.Join(' ', season.Players.Select(static player =>
            $"{player.m_totalRankByPoint}:{player.m_playerIndex}:{player.TotalRankPoint}"));

    [Fact]
    public void Only_a_rounds_better_try_counts_and_an_aborted_one_leaves_nothing()
    {
        BeginSeason();
        PlayRound(1, -9);
        Assert.False(Season.IsNewBest); // there is no earlier result
        string bestRanking = DescribeRanking(Season);
        Assert.Equal(0, Season.Players[0].m_playerIndex);
        // The worse try takes over the standings until CompareBackupScore, which restores the -9
        // but keeps both tries in the count.
        PlayRound(1, 12);
        Assert.Equal(8, Season.MyPlayer!.GetRoundLastRank(1)); // the result shows this try
        Assert.False(Season.IsNewBest);
        Season.CompareBackupScore();
        Assert.Equal((bestRanking, 2), (DescribeRanking(Season), Season.GetTryCount(1)));
        // One hole is enough to move the standings. AbandonRound has to take it back without using
        // up a try.
        Season.StartRound(GetGame(1));
        Season.AddHole(0, 9, eRESULT.NOTPLAY);
        Assert.NotEqual(bestRanking, DescribeRanking(Season));
        Season.AbandonRound();
        Assert.Equal((bestRanking, 2), (DescribeRanking(Season), Season.GetTryCount(1)));
        PlayRound(1, -10);
        Assert.True(Season.IsNewBest);
    }

    /// <summary>The player may repeat a round before returning to the league's menu, which announces the place.</summary>
    [Fact]
    public void A_better_place_is_announced_even_after_another_try()
    {
        BeginSeason();
        PlayRound(1, 12, rank: 8);
        // Remembers the place after the poor first try. The -9 then improves it, and the 0 played
        // last must not hide that.
        Season.RefreshPrevRank();
        foreach (int score in (int[])[-9, 0]) PlayRound(1, score);
        Assert.True(Season.CheckRankPopup());
    }

    /// <summary>
    /// The points of a duel depend on its rank: 9 for winning and 2 for losing. The loss shows as 2
    /// until CompareBackupScore brings back the 9.
    /// </summary>
    [Fact]
    public void Replaying_and_losing_a_won_duel_shows_the_defeat_but_keeps_the_victory()
    {
        BeginSeason();
        PlayRound(10, 0, rank: 1);
        int pointsAfterWin = Season.MyPlayer!.GetRoundRankPoint(10);
        PlayRound(10, 0, rank: 2);
        int pointsAfterLoss = Season.MyPlayer!.GetRoundRankPoint(10);
        Season.CompareBackupScore();
        Assert.Equal((9, 2, 9), (pointsAfterWin, pointsAfterLoss, Season.MyPlayer!.GetRoundRankPoint(10)));
    }

    [Theory]
    [InlineData(-9, 12, false)]
    [InlineData(12, -9, true)]
    public void A_second_trys_result_ends_with_the_players_actual_points(int first, int second, bool isImproved)
    {
        BeginSeason();
        PlayRound(1, first, rank: (byte)(isImproved ? 8 : 1));
        PlayRound(1, second, rank: (byte)(isImproved ? 1 : 8));
        // Has to be read before CompareBackupScore, while the latest try is still on show. Before
        // plus Gain must already equal the total that the comparison leaves behind.
        SeasonPoints shownPoints = SeasonPoints.FromLeague(League)!;
        Season.CompareBackupScore();
        Assert.Equal((Season.MyPlayer!.TotalRankPoint, isImproved), (shownPoints.Before + shownPoints.Gain, shownPoints.Gain > 0));
    }

    [Fact]
    public void A_try_resumed_after_a_new_login_continues_where_it_stood()
    {
        BeginSeason();
        Season.StartRound(GetGame(1));
        // Three holes of 4 add up to 12. No result is reported, so the try is still open when a
        // second SingleModeData is made from the same stored season.
        for (int hole = 0; hole < 3; hole++) Season.AddHole(hole, 4, eRESULT.NOTPLAY);
        SingleLeaguePlayer restoredPlayer = new SingleModeData(Season.Season).MyPlayer!;
        Assert.Equal((12, 8), (restoredPlayer.GetRoundTotalScore(1), restoredPlayer.GetRoundLastRank(1)));
    }

    [Fact]
    public void A_replayed_round_has_the_same_rivals()
    {
        BeginSeason();
        PlayRound(1, -9);
        int[] firstRivals = GetRivals();
        // A score of 30 drops the player in the ranking, which must not change the group of round
        // 2 itself.
        PlayRound(2, 30, rank: 8);
        Season.CompareBackupScore();
        Assert.Equal(firstRivals, GetRivals());
        // Proves that the ranking did change: taking its first four now would give another group.
        Assert.NotEqual(firstRivals, Season.Players.Take(4).Select(static player => (int)player.m_playerIndex));

        static int[] GetRivals() =>
            [.. League.GetGroupPlayers(GetGame(2), League.GetMyGroupNum(GetGame(2))).Select(static player => (int)player.m_playerIndex)];
    }

    [Fact]
    public void A_try_credits_lent_gear_with_what_exceeds_its_previous_best()
    {
        BeginSeason();
        // The later tries are credited with what they have above the first one's 10: 15 - 10 = 5
        // and 12 - 10 = 2, which makes 17 in all.
        foreach (int points in (int[])[10, 15, 12]) PlayRound(1, 0, birdPoint: points);
        Assert.Equal([10, 5, 2], Season.Season.Cards.Select(static card => card.GearPoint));
        Assert.Equal(17, Season.GetResult(1).GearPoint);
    }

    [Fact]
    public void A_card_belongs_to_its_own_try_though_others_were_played_on_another_machine()
    {
        BeginSeason();
        // Sets up a try known only by its result, without a card. The next one is therefore try 2,
        // and asking for card 1 must give null instead of that card.
        Season.Season.Regular[1] = new SingleLeagueResult(Score: 0, Rank: 8, BirdPoint: 0, GearPoint: 0, Tries: 1);
        PlayRound(1, -2);
        Assert.Equal([null, -2], ((int[])[1, 2]).Select(static number => Season.Season.GetCard(1, number)?.Scores.Sum()));
    }

    [Fact]
    public void A_result_reported_twice_counts_once()
    {
        BeginSeason();
        PlayRound(1, 0);
        string rankingBefore = DescribeRanking(Season);
        // No StartRound came before this second result, so it has to be refused, both now and
        // after the comparison.
        Assert.False(Season.SetCurrentRoundResult(new SingleLeagueResult(-9, 1, 50, 50, 1), ScoreInfo));
        Season.CompareBackupScore();
        Assert.False(Season.SetCurrentRoundResult(new SingleLeagueResult(-9, 1, 50, 50, 1), ScoreInfo));
        Assert.Equal((rankingBefore, 1, 2), (DescribeRanking(Season), Season.GetTryCount(1), Season.Season.PerfectShots));
    }

    [Fact]
    public void A_round_opens_after_the_one_before_but_extras_are_always_open()
    {
        BeginSeason();
        // Round 3 is the extra here, and the tests that qualify for the finals can leave it out.
        Assert.Equal([SINGLE_MAIN_ITEM_STATE.PLAYING, SINGLE_MAIN_ITEM_STATE.NOT_OPEN, SINGLE_MAIN_ITEM_STATE.PLAYING],
            ((int[])[1, 2, 3]).Select(round => Season.GetState(GetGame(round))));
        PlayRound(1, 0);
        Assert.Equal([SINGLE_MAIN_ITEM_STATE.COMPLETE, SINGLE_MAIN_ITEM_STATE.PLAYING],
            ((int[])[1, 2]).Select(round => Season.GetState(GetGame(round))));
    }

    [Fact]
    public void Cup_winners_meet_in_the_next_round_and_a_lost_match_can_be_replayed()
    {
        BeginSeason();
        // Rounds 7, 8 and 9 are the cup, where rank 2 means a lost match. Of eight players four go
        // on, which makes two pairs for round 8, neither with index 0.
        PlayRound(7, 0, rank: 2);
        var nextPairs = Season.Phase.GetPairs(8);
        Assert.Equal(2, nextPairs.Count);
        Assert.DoesNotContain(0, nextPairs.SelectMany(static pair => new[] { (int)pair.First.m_playerIndex, pair.Second.m_playerIndex }));
        Assert.True(Season.IsOutOfCup);
        // The win replaces the loss and puts the player back into the pairs of round 8.
        PlayRound(7, 0, rank: 1);
        Assert.Equal((0, false, 4), (Season.Phase.GetPairs(8)[0].First.m_playerIndex, Season.IsOutOfCup, Season.GetMyLastCupGame()));
        PlayRound(8, 0, rank: 1);
        PlayRound(9, 0, rank: 1);
        // The last cup game falls as the field shrinks: 4 after winning round 7, and 1 after
        // winning the final.
        Assert.Equal((1, 1), (Season.GetMyLastCupGame(), Season.CupRank));
    }

    /// <summary>The player is told about it, so that the chance isn't given away.</summary>
    [Fact]
    public void A_lost_cup_match_can_be_replayed_until_the_others_play_on()
    {
        BeginSeason();
        PlayRound(7, 0, rank: 2);
        Assert.True(Season.HasCupTriesLeft);
        // Starts at 1 because the match above was the first try, so the loop uses up what is left
        // of MaxTries.
        for (int tries = 1; tries < GetGame(7).MaxTries; tries++) PlayRound(7, 0, rank: 2);
        PlayRound(1, 0, rank: 1); // this round has tries left, but not in the cup
        Assert.False(Season.HasCupTriesLeft);
        BeginSeason();
        PlayRound(7, 0, rank: 2);
        // Only one try of the new season's match has been played, so here it is the forfeit that
        // ends the chance.
        Season.ForfeitCup(GetGame(8));
        Assert.False(Season.HasCupTriesLeft);
    }

    [Fact]
    public void A_cup_match_winner_also_learns_of_losing_the_next()
    {
        BeginSeason();
        PlayRound(7, 0, rank: 1);
        // The first call reports the news and uses it up, so the second returns false. Tuple
        // members are evaluated from left to right.
        Assert.Equal((true, false), (Season.TryUpdateCupStanding(), Season.TryUpdateCupStanding()));
        PlayRound(8, 0, rank: 2);
        Assert.Equal((true, false), (Season.TryUpdateCupStanding(), Season.TryUpdateCupStanding()));
        // Further losses bring no news until the last try, which ends the cup. With a MaxTries of
        // 3, try 2 would give false and try 3 true.
        for (int tries = 2; tries <= GetGame(8).MaxTries; tries++)
        {
            PlayRound(8, 0, rank: 2);
            Assert.Equal(tries == GetGame(8).MaxTries, Season.TryUpdateCupStanding()); // the player's cup is over
        }
    }

    /// <summary>A player who plays alone after a round for two still plays with the golfer who was chosen first.</summary>
    [Fact]
    public void The_first_chosen_golfer_plays_where_fewer_take_part()
    {
        BeginSeason();
        // The deck lists two golfers but round 5 takes one, which must be the first in this order.
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.singlegame, [eCHAR_TYPE.D02, eCHAR_TYPE.D01]);
        League.SelectedGame = GetGame(5);
        Assert.Equal([eCHAR_TYPE.D02], League.GetTeam(GetGame(5)));
    }

    [Fact]
    public void The_best_play_the_finals_with_their_points_until_a_round_eliminates_them()
    {
        BeginSeason();
        foreach (int round in (int[])[1, 2, 4, 5, 6]) PlayRound(round, -9);
        Assert.True(Season.PostSeasonQualified());
        int points = Season.MyPlayer!.TotalRankPoint;
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_REGULAR_END { seasonId = 12, regularRank = 1 });
        // Six of the eight players go on, and the player keeps his points. Finishing division 1
        // also raises MaxDivisionIndex to 2.
        Assert.Equal((6, points, 2), (Season.Players.Count, Season.MyPlayer!.TotalRankPoint, (int)League.MaxDivisionIndex));
        // This score is bad enough to be cut, which completes the finals for the player. The
        // regular table must still hold all eight and his old total.
        PlayRound(1, 12);
        Assert.True(Season.IsPostSeasonComplete());
        Assert.Equal((8, points), (Season.Regular.Players.Count, Season.MyPlayerForRegularResult!.TotalRankPoint));
        // Four go on and a tie may add more, but with the player out of the six there can be five
        // at most.
        Assert.True(Season.Phase.GetPlayers(2).Count is >= 4 and < 6);
    }

    [Fact]
    public void A_final_has_no_extra_places_for_players_who_tied_into_it()
    {
        BeginSeason();
        foreach (int round in (int[])[1, 2, 4, 5, 6]) PlayRound(round, -9);
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_REGULAR_END { seasonId = 12, regularRank = 1 });
        SingleLeagueGame firstFinal = GetGame(1);
        // The rivals' totals in ascending order. With a cut-off of 4, index 3 holds the fourth
        // best, and a player with the same score shares that place, so at least five go on.
        int[] rivalScores = [.. Season.Players.Where(static player => !player.IsMyPlayer())
            .Select(rival => Season.GetCard(firstFinal, rival).Sum(static hole => hole)).Order()];
        PlayRound(1, rivalScores[firstFinal.cut_off - 1]);
        Assert.True(Season.Phase.GetPlayers(2).Count > firstFinal.cut_off);
        PlayRound(2, 12);
        // More players take part than there are places, so the last one's rank is limited to the
        // number of places.
        Assert.Equal((firstFinal.cut_off, firstFinal.cut_off),
            (Season.Phase.GetPlaceCount(GetGame(2)), Season.MyPlayer!.GetRoundLastRank(2)));
    }

    [Fact]
    public void Reaching_the_finals_is_not_announced_among_the_missions()
    {
        BeginSeason();
        Season.Season.Missions = [eSINGLE_LEAGUE_MISSION.POST_ENTER, eSINGLE_LEAGUE_MISSION.REGULAR_GAME];
        Season.MarkMissionsSeen();
        // Four rounds aren't enough for REGULAR_GAME. The fifth below fulfils it and brings up the
        // ticker.
        foreach (int round in (int[])[1, 2, 4, 5]) PlayRound(round, -9);
        Assert.False(Season.IsMissionTicker);
        PlayRound(6, -9);
        Assert.True(Season.IsMissionTicker);
        Season.MarkMissionsSeen();
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_REGULAR_END { seasonId = 12, regularRank = 1 });
        // Both missions are fulfilled by now, so the ticker is off because POST_ENTER isn't
        // announced, and not because it's still open.
        Assert.Equal((false, true), (Season.IsMissionTicker, Season.Missions.All(mission => Season.IsFulfilled(mission, atEnd: false))));
    }

    [Fact]
    public void A_rounds_top_ten_celebrate_whatever_it_means_for_the_season()
    {
        BeginSeason();
        PlayRound(1, 12);
        Assert.Equal(League.GetMyTotalRankByScore() <= 10, League.HasGoodPlace);
        // Makes sure that the place isn't the first, so the celebration can't come from winning.
        Assert.True(League.GetMyTotalRankByScore() > 1 && League.HasGoodPlace);
    }

    [Fact]
    public void A_worse_second_try_eliminates_nobody_from_the_finals()
    {
        BeginSeason();
        foreach (int round in (int[])[1, 2, 4, 5, 6]) PlayRound(round, -9);
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_REGULAR_END { seasonId = 12, regularRank = 1 });
        PlayRound(1, -9);
        // This try ranks last of six, but the cut has to be judged by the -9 before it.
        PlayRound(1, 12);
        Assert.Equal((6, false), (Season.MyPlayer!.GetRoundLastRank(1), Season.IsCutOff_PostSeason())); // the result shows this try
    }

    /// <summary>The server's record of a season is enough to restore it. A save of another season is of no use.</summary>
    [Theory]
    [InlineData(12, false)]
    [InlineData(11, true)]
    public void A_season_is_restored_after_its_save_is_lost(int savedSeasonId, bool isRebuilt)
    {
        BeginSeason();
        PlayRound(1, -1, birdPoint: 120);
        PlayRound(2, 2, birdPoint: 90);
        PlayRound(7, 0, rank: 2);
        Season.CompareBackupScore();
        (string rankingBefore, int level) = (DescribeRanking(Season), GearLevel);
        var cupPairs = CupPairs;
        // With 12 the save fits the server's season and is used. With 11 it has to be passed over
        // and the season rebuilt.
        Season.Season.Id = savedSeasonId;
        Season.Season.Guest = CharacterSlotManager.ConvertDeckInfo(new FriendCharacterProfile { level = 5 });
        League.Save();
        // Lists the results as the server would report them. This has to happen before Begin
        // replaces the season they come from.
        List<SINGLE_LEAGUE_PLAY_INFO> rounds = [.. Season.Season.Regular.Select(static entry => new SINGLE_LEAGUE_PLAY_INFO
        {
            gameOrderIndex = (byte)entry.Key, totalScore = entry.Value.Score, rank = entry.Value.Rank, birdPoint = entry.Value.BirdPoint,
            playCount = entry.Value.Tries,
        })];
        League.Begin(new LeagueSeason());
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO
        {
            singleLeagueInfo = new()
            {
                seasonId = 12, maxDivisionIndex = 1, divisionIndex = 1, leagueGearType = eGEAR_TYPE.PUTTER,
                stageIndex = 2, leagueState = eSINGLE_LEAGUE_STATE.REGULAR
            },
            singleLeagueType = [eSINGLE_LEAGUE_GAME_TYPE.REGULAR], leaguePLayInfo = [rounds],
        });
        // The play info contains no members, so a rebuilt season has to wait for a second answer,
        // while a saved one already knows them.
        Assert.Equal(isRebuilt, League.NeedsMembers);
        if (isRebuilt) League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_MEMBER { singleLeagueMembers = Members });
        Assert.Equal((rankingBefore, level, isRebuilt), (DescribeRanking(Season), GearLevel, League.NewDataLoaded));
        Assert.Equal(cupPairs, CupPairs);
        // The answers contain neither the guest nor the birds on the cards, so only the save can
        // bring them back.
        if (!isRebuilt) Assert.Equal((5, 20f), (Season.Season.Guest!.level, Season.Season.Cards[0].Birds[0].Points));
    }

    /// <summary>The device's season is outdated after a lost answer, or when another device has continued it.</summary>
    [Fact]
    public void An_outdated_season_keeps_its_cards_and_records()
    {
        BeginSeason();
        PlayRound(1, -1);
        SingleLeagueRecordManager.Instance.LoadedMVPData.InsertIntoOrModifyValue(eRECORD_CATEGORY.PUTTING_DISTANCE, 19f, 1);
        League.Save();
        League.ResetMemoryData();
        // The server counts two tries where the device has one, which makes the device's season
        // outdated.
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO
        {
            singleLeagueInfo = new()
            {
                seasonId = 12, maxDivisionIndex = 1, divisionIndex = 1, leagueGearType = eGEAR_TYPE.PUTTER,
                stageIndex = 2, leagueState = eSINGLE_LEAGUE_STATE.REGULAR
            },
            singleLeagueType = [eSINGLE_LEAGUE_GAME_TYPE.REGULAR],
            leaguePLayInfo = [[new() { gameOrderIndex = 1, totalScore = -2, rank = 1, playCount = 2 }]],
        });
        League.SaveGuest(); // a round of the invitational begins before the player opens the season
        // The save just made falls between the two answers, and must not cost the cards and
        // records that are still to be carried over.
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_MEMBER { singleLeagueMembers = Members });
        // The second try was played elsewhere and has no card here, so two tries stand beside one
        // card.
        Assert.Equal((2, 1, 19f), (Season.GetTryCount(1), Season.Season.Cards.Count,
            SingleLeagueRecordManager.Instance.LoadedMVPData.GetRecord(1)!.longestPutting));
    }

    /// <summary>Records are paid at the end of the season.</summary>
    [Fact]
    public void Rounds_played_on_another_device_count_once_for_the_records()
    {
        BeginSeason();
        PlayRound(1, -9);
        SingleLeagueRecordManager.Instance.LoadedMVPData.InsertIntoOrModifyValue(eRECORD_CATEGORY.WIN_COUNT, 1f, 1);
        League.Save();
        // The growing playCount makes the device's season outdated again at the second login. The
        // win of round 2 was added at the first, so the total stays at 1 + 1 = 2.
        for (int login = 0; login < 2; login++)
        {
            League.ResetMemoryData();
            League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO
            {
                singleLeagueInfo = new()
                {
                    seasonId = 12, maxDivisionIndex = 1, divisionIndex = 1, leagueGearType = eGEAR_TYPE.PUTTER,
                    stageIndex = 2, leagueState = eSINGLE_LEAGUE_STATE.REGULAR
                },
                singleLeagueType = [eSINGLE_LEAGUE_GAME_TYPE.REGULAR],
                leaguePLayInfo =
                    [[new() { gameOrderIndex = 1, totalScore = -9, rank = 1, playCount = 1 },
                        new() { gameOrderIndex = 2, totalScore = -9, rank = 1, playCount = (byte)(login + 1) }]],
            });
            League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_MEMBER { singleLeagueMembers = Members });
            Assert.Equal(2, SingleLeagueRecordManager.Instance.LoadedMVPData.GetRecord(1)!.mostVictory);
        }
        Assert.Contains(eRECORD_CATEGORY.WIN_COUNT, SingleLeagueRecordManager.Instance.OwnRecords);
    }

    [Fact]
    public void The_first_on_the_board_wins_a_shared_first_place()
    {
        BeginSeason();
        // A score of 30 keeps the player away from the first place, so the best score belongs to a
        // rival and the player can be made level with it below.
        PlayRound(1, 30);
        int bestScore = Season.Players.Min(static player => player.GetRoundTotalScore(1));
        League.ResetMemoryData();
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO
        {
            singleLeagueInfo = new()
            {
                seasonId = 12, maxDivisionIndex = 1, divisionIndex = 1, leagueGearType = eGEAR_TYPE.PUTTER,
                stageIndex = 2, leagueState = eSINGLE_LEAGUE_STATE.REGULAR
            },
            singleLeagueType = [eSINGLE_LEAGUE_GAME_TYPE.REGULAR],
            leaguePLayInfo = [[new() { gameOrderIndex = 1, totalScore = (sbyte)bestScore, rank = 1, playCount = 1 }]],
        });
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_MEMBER { singleLeagueMembers = Members });
        SingleLeaguePlayer[] winners = [.. Season.Players.Where(player => player.GetRoundTotalScore(1) == bestScore)];
        Assert.True(winners.Length > 1);
        // Among those level at the top, the lowest index gets the win. The comparison also fails
        // if a second player has one.
        Assert.Equal([winners.MinBy(static player => player.m_playerIndex)!],
            Season.Players.Where(
                static player => SingleLeagueRecordManager.Instance.LoadedMVPData.GetRecord(player.userVexaKey)?.mostVictory == 1));
    }

    /// <summary>
    /// The server counts the points itself. After a device had to request the season, all earlier tries of a round count as one.
    /// </summary>
    [Fact]
    public void Lent_gear_has_the_quality_the_server_says()
    {
        BeginSeason();
        foreach (int round in (int[])[1, 2])
            foreach (int points in (int[])[10, 15]) PlayRound(round, 0, birdPoint: points);
        League.Save();
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO
        {
            singleLeagueInfo = new()
            {
                seasonId = 12, maxDivisionIndex = 1, divisionIndex = 1, leagueGearType = eGEAR_TYPE.PUTTER,
                stageIndex = 2, leagueState = eSINGLE_LEAGUE_STATE.REGULAR
            },
            singleLeagueType = [eSINGLE_LEAGUE_GAME_TYPE.REGULAR],
            leaguePLayInfo =
                [[new() { gameOrderIndex = 1, rank = 1, playCount = 2, birdPoint = 27 },
                    new() { gameOrderIndex = 2, rank = 1, playCount = 2, birdPoint = 15 }]],
        });
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_MEMBER { singleLeagueMembers = Members });
        // On the device the round had earned 10 + 5 = 15, which the server's 27 replaces.
        int firstGearPoints = Season.GetResult(1).GearPoint;
        // The server's 15 is now the mark to exceed, so 20 adds 5 and gives 20. Measured against
        // the first try's 10, it would have been 25.
        PlayRound(2, 0, birdPoint: 20);
        Assert.Equal((27, 20), (firstGearPoints, Season.GetResult(2).GearPoint));
    }

    /// <summary>A season that was given up on another device has earned nothing.</summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(3, false)]
    public void A_season_paid_but_never_announced_is_remembered(int rounds, bool isRemembered)
    {
        BeginSeason(eSINGLE_LEAGUE_TYPE.HALF);
        for (int round = 1; round <= rounds; round++) PlayRound(round, 9);
        League.Save();
        League.ResetMemoryData();
        // Neither answer names a current season, so the device's save has to tell whether its own
        // was finished. Four rounds complete a half season, three don't.
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_INFO { maxDivisionIndex = 1 });
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO());
        Assert.Equal((isRemembered, isRemembered, !isRemembered), (League.AwaitsPrizes, League.ArePrizesPaid, League.NewSeason));
        // Has to clear the waiting prizes for later logins too, or the next one would announce
        // them again.
        League.EndSeason();
        League.ResetMemoryData();
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_INFO { maxDivisionIndex = 1 });
        Assert.False(League.AwaitsPrizes);
    }

    /// <summary>Another device has continued, so the server refuses the prizes for which this one is still waiting.</summary>
    [Fact]
    public void A_new_season_does_not_wait_for_the_last_ones_prizes()
    {
        BeginSeason(eSINGLE_LEAGUE_TYPE.HALF);
        for (int round = 1; round <= 4; round++) PlayRound(round, 9);
        League.Save();
        League.ResetMemoryData();
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_INFO { maxDivisionIndex = 1 });
        // Set by hand, so that the check below shows it being cleared along with the prizes.
        League.NewDataLoaded = true;
        League.Begin(new LeagueSeason());
        BeginSeason();
        Assert.Equal((false, false, false), (League.AwaitsPrizes, League.ArePrizesPaid, League.NewDataLoaded));
    }

    [Fact]
    public void A_player_who_starts_over_gets_no_old_prizes()
    {
        BeginSeason(eSINGLE_LEAGUE_TYPE.HALF);
        for (int round = 1; round <= 4; round++) PlayRound(round, 9);
        League.Save();
        // Without this reset, the four finished rounds in the save would leave prizes waiting at
        // the next login.
        League.OnAccountReset();
        League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_INFO { maxDivisionIndex = 1 });
        Assert.Equal((true, false), (League.NewSeason, League.AwaitsPrizes));
    }

    static int GearLevel
    {
        get
        {
            // Refresh comes first, since the season may have been replaced after the gear was last
            // calculated.
            SingleLeagueGearManager.Instance.Refresh();
            return SingleLeagueGearManager.Instance.m_GearData!.Level;
        }
    }

    /// <summary>
    /// Holds indices instead of players, because a rebuilt season has other player objects, while
    /// tuples of numbers compare by value.
    /// </summary>
    static List<(int, int)> CupPairs => Season.Phase.GetPairs(8).ConvertAll(static pair =>
        ((int)pair.First.m_playerIndex, (int)pair.Second.m_playerIndex));

    [Fact]
    public void A_season_needs_enough_rivals_to_begin()
    {
        // Goes around BeginSeason, which would assert success. Three members are too few, and the
        // refused answer must leave no started season behind.
        Assert.False(League.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_SEASON_START
        {
            seasonId = 5, divisionIndex = 1,
            singleLeagueMembers = Members[..3]
        }, stageSeed: 1));
        Assert.True(League.NewSeason);
    }

    [Fact]
    public void Lent_gear_replaces_the_players_own_only_in_the_league()
    {
        BeginSeason();
        Season.Season.UsesGear = true;
        Season.StartRound(GetGame(1));
        SingleLeagueGearManager.Instance.Refresh();
        RoomManager room = RoomManager.Instance;
        // Asked before the mode is set: even with lent gear in use and a round started, play
        // outside the league must not get it.
        Assert.Null(SingleLeagueGearManager.Instance.FindLookInPlay(eCHAR_TYPE.NONE, ITEM_TYPE.PUTTER));
        room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        Assert.Equal(ITEM_TYPE.PUTTER, SingleLeagueGearManager.Instance.FindLookInPlay(eCHAR_TYPE.NONE, ITEM_TYPE.PUTTER)?.type);
        // The season lends a putter, so other kinds of gear stay the player's own.
        Assert.Null(SingleLeagueGearManager.Instance.FindLookInPlay(eCHAR_TYPE.NONE, ITEM_TYPE.GOLF_BALL));
    }
}
