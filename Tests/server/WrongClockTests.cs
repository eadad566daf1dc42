using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>A clock that is wrong for one visit must not cost a player anything once it is right again.</summary>
public sealed class WrongClockTests : TeamTest
{
    const int MailCount = 3;

    private protected override Server.ServerOptions Options => new(AllowsCheats: true);

    /// <summary>
    /// What the calendar offers the player today, and the player's progress. Takes the day's present, and plays a round in each mode with
    /// days or seasons.
    /// </summary>
    async Task<string> PlayDayAndDescribe()
    {
        sGAME_ANS_LOGIN_USER known = await Player.Login();
        var login = await Player.Ask<sGAME_ANS_DAILY_LOGIN_COMPLETE>(new sGAME_REQ_DAILY_LOGIN_COMPLETE());
        TRI_MODE_FULL_INFO week = (await Player.Ask<sGAME_ANS_TRI_MODE_INFO>(new sGAME_REQ_TRI_MODE_INFO())).triModeInfo;
        var dome = new sGAME_REQ_SINGLE_GAME_START_TRI { seasonID = week.seasonID, stageID = 1 };
        (dome.singleGameStart.modeType, dome.singleGameStart.charDeck) = (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI, [eCHAR_TYPE.D01]);
        ushort domeError = (await Player.Ask<sGAME_ANS_SINGLE_GAME_START>(dome)).err;
        MINI_GAME_INFO pinSeason = (await Player.Ask<sGAME_ANS_MINIGAME_INFO>(new sGAME_REQ_MINIGAME_INFO())).miniGameInfo;
        sCACHE_MATCH_INFO match = (await Player.Ask<sGAME_ANS_MATCH_INFO>(new sGAME_REQ_MATCH_INFO())).matchInfo;
        await Player.Ask<sGAME_ANS_MATCH_SEASON_FINISH>(new sGAME_REQ_MATCH_SEASON_FINISH());
        int letters = (await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo.Count(
            static mail => mail.contentId == (ushort)eMAIL_CONTENT_ID.MAIL_CONTENT_CHEAT);
        SHOP_STORE_INFO store = (await Player.Ask<sGAME_ANS_SHOP_INFO>(new sGAME_REQ_SHOP_INFO())).shopStoreInfo;
        return $"{known.teamName.Text()}: day {login.dailyLoginCount} ({login.err}), dome {week.seasonID} ({domeError}), "
            + $"pin {pinSeason.periodKey} ({pinSeason.freePlayedCount}), match {match.ladderPoint}, letters {letters}, "
            + $"store until {store.resetDate.ToDateTime():yyyy-MM-dd}";
    }

    [Theory]
    [InlineData(400)]
    [InlineData(40)]
    [InlineData(5)]
    [InlineData(-3650)]
    public async Task A_visit_with_a_wrong_clock_does_not_affect_the_following_days(int daysWrong)
    {
        await Player.Send(new sGAME_REQ_CHEAT_MAIL_SEND { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 70, mailCount = MailCount });
        await PlayDayAndDescribe();
        DateTimeOffset correctTime = Clock.Now;
        Clock.Now = correctTime.AddDays(daysWrong);
        await PlayDayAndDescribe();
        Clock.Now = correctTime.AddHours(1);
        await PlayDayAndDescribe();
        Clock.Now = correctTime.AddDays(1);
        string description = await PlayDayAndDescribe();

        TestClient other = await AddPlayer(1000, "Finches"); // with the same days, but without a wrong clock
        Assert.Contains("day 2 (0)", description);
        Assert.Contains($"letters {MailCount}", description);
        Assert.Contains($"store until {correctTime.AddDays(2):yyyy-MM-dd}", description);
        Assert.Contains($"dome {(await other.Ask<sGAME_ANS_TRI_MODE_INFO>(new sGAME_REQ_TRI_MODE_INFO())).triModeInfo.seasonID} (0)",
            description);
        Assert.Contains($"pin {(await other.Ask<sGAME_ANS_MINIGAME_INFO>(new sGAME_REQ_MINIGAME_INFO())).miniGameInfo.periodKey} (0)",
            description);
    }

    /// <summary>As on a computer with an empty battery, until it has received the date from elsewhere.</summary>
    /// <param name="logsInLate">Whether the player logs in while the clock is behind, or was already here before.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Items_received_while_the_clock_was_behind_last_as_long_as_usual(bool logsInLate)
    {
        const int Coupon = 1010, Stamps = 12, LevelTen = 1;
        DateTimeOffset correctTime = Clock.Now;
        Clock.Now = correctTime.AddYears(-10);
        if (logsInLate) await Player.Login();
        foreach ((eITEM_TYPE kind, int id) in ((eITEM_TYPE, int)[])[(eITEM_TYPE.COUPON, Coupon), (eITEM_TYPE.GOLD, 0)])
            await Player.Send(new sGAME_REQ_CHEAT_MAIL_SEND { itemType = (byte)kind, itemId = id, itemCount = 1, mailCount = 1 });
        var first = new sGAME_REQ_READ_MAIL._DATA { mailUniqueId = (await GetMails())[0].mailUniqueId };
        Assert.Equal(0, (await Player.Ask<sGAME_ANS_READ_MAIL>(new sGAME_REQ_READ_MAIL { readMails = [first] })).err);
        await Player.Ask<sGAME_ANS_CHEAT_GACHA_POINT>(new sGAME_REQ_CHEAT_GACHA_POINT { addGachaPoint = Stamps });
        await Player.Ask<sGAME_ANS_CHEAT_CHAR_LEVEL_UP>(new sGAME_REQ_CHEAT_CHAR_LEVEL_UP { changeLevel = 10 });
        await Player.Ask<sGAME_ANS_CONDITION_PACKAGE_ACCOMPLISHED>(new sGAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED { packageId = LevelTen });
        Assert.Equal(
            0, (await Player.Ask<sGAME_ANS_CONDITION_PACKAGE_OPEN>(new sGAME_REQ_CONDITION_PACKAGE_OPEN { packageId = LevelTen })).err);

        Clock.Now = correctTime;
        Assert.Equal(Stamps, await CountStamps());
        Assert.Single(await GetMails());
        Assert.Equal(1, (await Player.Login()).isMail);
        Assert.Equal(correctTime.AddDays(365).Date, Assert.Single(await GetMails()).validDate.ToDateTime().Date);
        Assert.Single((await Player.Ask<sGAME_ANS_COUPON_INFO>(new sGAME_REQ_COUPON_INFO())).couponInfos);
        Assert.Equal(Stamps, await CountStamps());
        CONDITION_PACKAGE_INFO offer =
            Assert.Single(
                (await Player.Ask<sGAME_ANS_CONDITION_PACKAGE_INFO>(new sGAME_REQ_CONDITION_PACKAGE_INFO())).conditionPackageInfos);
        Assert.Equal(correctTime.Date, offer.startDate.ToDateTime().Date);

        async Task<int> CountStamps() => (await Player.Ask<sGAME_ANS_GACHA_POINT_DATA>(new sGAME_REQ_GACHA_POINT_DATA())).info.gachaPoint;

        async Task<List<MAIL_INFO>> GetMails() => (await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo;
    }

    [Fact]
    public async Task A_login_streak_begun_while_the_clock_was_behind_continues()
    {
        DateTimeOffset correctTime = Clock.Now;
        Clock.Now = correctTime.AddYears(-10);
        await Player.Ask<sGAME_ANS_CONTINUE_LOGIN_CHANGE>(new sGAME_REQ_CONTINUE_LOGIN_CHANGE { charType = eCHAR_TYPE.D01 });
        Assert.Equal(0, await ClaimDay(1));
        Clock.Now = correctTime;
        var known = await Player.Ask<sGAME_ANS_CONTINUE_LOGIN_INFO>(new sGAME_REQ_CONTINUE_LOGIN_INFO());
        Assert.Equal((false, correctTime.AddDays(-1).Date), (known.isCutOffLogin, known.lastLoginTime.ToDateTime().Date));
        Assert.Equal(0, await ClaimDay(2));
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, await ClaimDay(3));

        async Task<ushort> ClaimDay(byte day) =>
            (await Player.Ask<sGAME_ANS_CONTINUE_LOGIN_COMPLETE>(new sGAME_REQ_CONTINUE_LOGIN_COMPLETE
            {
                charType = eCHAR_TYPE.D01,
                loginCount = day
            })).err;
    }

    /// <summary>The player isn't welcomed back after ten years, and keeps all progress as a newcomer.</summary>
    [Fact]
    public async Task A_player_who_began_while_the_clock_was_behind_is_still_new_once_it_is_corrected()
    {
        const int Train = 1;
        DateTimeOffset correctTime = Clock.Now;
        Clock.Now = correctTime.AddYears(-10);
        TestClient newcomer = await AddPlayer(1000, "Finches");
        await newcomer.Finish(TestClient.GoodRound(await newcomer.StartRound()));
        for (int day = 0; day < 2; day++)
        {
            Clock.Now = correctTime.AddDays(day);
            await newcomer.Login();
            var known = await newcomer.Ask<sGAME_ANS_USER_CRITERION_INFO>(new sGAME_REQ_USER_CRITERION_INFO());
            Assert.Equal((eUSER_CRITERION_TYPE.NEW, correctTime.Date.AddDays(14), 1),
                (known.userCriterionInfo.criterionType, known.userCriterionInfo.startDate.ToDateTime(),
                    known.eventMissionProgressList[Train]));
        }
    }

    /// <summary>Boxes that are opened in another month begin a new card.</summary>
    [Theory]
    [InlineData(40, 12)]
    [InlineData(1, 15)]
    public async Task Box_stamps_survive_a_clock_that_was_ahead(int daysWrong, int stamps)
    {
        DateTimeOffset correctTime = Clock.Now;
        await Player.Login();
        await AddStamps(12);
        Clock.Now = correctTime.AddDays(daysWrong).AddHours(1);
        await Player.Login();
        await AddStamps(3);
        Clock.Now = correctTime.AddHours(-1);
        await Player.Login();
        Assert.Equal(stamps, (await Player.Ask<sGAME_ANS_GACHA_POINT_DATA>(new sGAME_REQ_GACHA_POINT_DATA())).info.gachaPoint);

        Task AddStamps(int count) => Player.Ask<sGAME_ANS_CHEAT_GACHA_POINT>(new sGAME_REQ_CHEAT_GACHA_POINT { addGachaPoint = count });
    }

    /// <summary>As stored by servers that didn't recognise dates in the future.</summary>
    [Fact]
    public async Task Dates_stored_from_the_future_long_ago_block_no_more_days()
    {
        await PlayDayAndDescribe();
        await Restart(() =>
        {
            using var store = new Server.Store(Path.Combine(Folder, "players.db"), Clock);
            Server.Account account = store.Load(1);
            account.Change<Server.LoginBoardSheet>(sheet => sheet.Last = Clock.Now.UtcDateTime.AddDays(400));
            account.Change<TRI_MODE_FULL_INFO>(static week => week.seasonID += 57);
            account.Change<Server.PinSeason>(static season =>
                (season.Info.periodKey, season.Info.freePlayedCount) = (season.Info.periodKey + 10000, 3));
            store.Save(account).Wait();
        });
        Clock.Now += TimeSpan.FromDays(1);
        await PlayDayAndDescribe();
        Clock.Now += TimeSpan.FromDays(1);
        string description = await PlayDayAndDescribe();
        Assert.Contains("(0), dome ", description);
        Assert.Contains("(0), pin ", description);
        Assert.Contains("(0), match ", description);
    }
}
