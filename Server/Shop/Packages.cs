namespace Plumefrolic.Server;

/// <summary>
/// Packages that give rewards over time: some every day by mail, others for each grade that the player reaches in ranked matches.
/// </summary>
sealed class Packages(Mailbox mails, TimeProvider clock)
{
    const int HoursPerDay = 24;

    readonly ILookup<int, Payment> daily = TableRow.Read("PACKAGE_PERIOD_TABLE")
        .ToLookup(static row => row.Int("ID"), static row => Prices.Of(row, "OUT_TYPE", "OUT_TYPE_ID", "OUT_NCOUNT"));

    readonly ILookup<int, (byte Grade, Payment Prize)> grades = TableRow.Read("PACKAGE_GRADEUP_TABLE").ToLookup(static row => row.Int("ID"),
        static row => ((byte)Enum.Parse<eMATCH_GRADE>(row.Text("GRADE")), Prices.Of(row, "OUT_TYPE", "OUT_TYPE_ID", "OUT_NCOUNT")));

    /// <summary>The number of days for which a package pays: until the shop sells it again.</summary>
    readonly Dictionary<int, int> durationDays = TableRow.Read("SHOP_TABLE")
        .Select(ShopOffer.Read).Where(static offer => offer.Goods.Kind == eITEM_TYPE.PERIOD)
        .ToDictionary(static offer => offer.Goods.ItemId, static offer => offer.PurchaseLimit.HoursBetween / HoursPerDay);

    public static bool PaysOverTime(eITEM_TYPE kind) => kind is eITEM_TYPE.PERIOD or eITEM_TYPE.GRADEUP;

    /// <summary>
    /// Starts a new package. A daily package can be started again when all of its rewards have been paid, but one for grades can't.
    /// </summary>
    public void Start(Account account, Payment goods)
    {
        int id = goods.ItemId;
        if (goods.Kind == eITEM_TYPE.PERIOD ? !durationDays.ContainsKey(id) : !grades.Contains(id))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_PACKAGE);
        if (goods.Kind == eITEM_TYPE.PERIOD)
        {
            if (account.All<PERIOD_PACKAGE_INFO>()[id] is { } current && current.receivedCount < current.rewardCount)
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_EXIST_PACKAGE);
            account.All<PERIOD_PACKAGE_INFO>().Put(id, new PERIOD_PACKAGE_INFO
            {
                packageId = id, rewardCount = durationDays[id], lastRewardReceiveDate = clock.Now.DBTIMESTAMP(),
            });
            return;
        }
        if (account.All<GRADEUP_PACKAGE_INFO>()[id] is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_EXIST_PACKAGE);
        account.All<GRADEUP_PACKAGE_INFO>().Put(id, new GRADEUP_PACKAGE_INFO
        {
            packageId = id, receivedGrade = grades[id].Min(static gradeReward => gradeReward.Grade),
            maxRewardGrade = grades[id].Max(static gradeReward => gradeReward.Grade),
        });
    }

    public void ListDaily(Player player, sGAME_REQ_PERIOD_PACKAGE_INFO request, sGAME_ANS_PERIOD_PACKAGE_INFO answer) =>
        answer.periodPackageInfos.AddRange(player.Account.All<PERIOD_PACKAGE_INFO>());

    /// <summary>Sends the rewards of the day in one mail each, at most once a day.</summary>
    public void PayDaily(Player player, sGAME_REQ_PERIOD_PACKAGE_REWARD request, sGAME_ANS_PERIOD_PACKAGE_REWARD answer)
    {
        RecordSet<PERIOD_PACKAGE_INFO> packages = player.Account.All<PERIOD_PACKAGE_INFO>();
        if (packages[request.packageId] is not { } package) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_PACKAGE);
        if (package.receivedCount >= package.rewardCount || clock.Now.Date <= package.lastRewardReceiveDate.ToDateTime().Date)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_PACKAGE_REWARD);
        (package.receivedCount, package.lastRewardReceiveDate) = (package.receivedCount + 1, clock.Now.DBTIMESTAMP());
        packages.Put(package.packageId, package);
        foreach (Payment present in daily[package.packageId]) mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_INAPP, present);
        (answer.packageId, answer.receivedCount, answer.lastRewardReceiveDate) =
            (package.packageId, package.receivedCount, package.lastRewardReceiveDate);
    }

    public void ListForGrades(Player player, sGAME_REQ_GRADEUP_PACKAGE_INFO request, sGAME_ANS_GRADEUP_PACKAGE_INFO answer) =>
        answer.packageInfos.AddRange(player.Account.All<GRADEUP_PACKAGE_INFO>());

    /// <summary>Grades are paid one after the other.</summary>
    public void PayGrade(Player player, sGAME_REQ_GRADEUP_PACKAGE_REWARD request, sGAME_ANS_GRADEUP_PACKAGE_REWARD answer)
    {
        Account account = player.Account;
        if (account.All<GRADEUP_PACKAGE_INFO>()[request.packageId] is not { } package)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_PACKAGE);
        if (request.grade < package.receivedGrade) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (request.grade > package.receivedGrade || request.grade > package.maxRewardGrade)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_PACKAGE_REWARD);
        if (request.grade > (byte)account.Get<MatchStanding>().Info.grade) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_CONDITION);
        answer.rewardItems.Add(
            Grant.Pay(account,
                grades[package.packageId].Where(gradeReward => gradeReward.Grade == request.grade)
                .Select(static gradeReward => gradeReward.Prize)));
        package.receivedGrade = grades[package.packageId].Select(static gradeReward => gradeReward.Grade)
            .Where(grade => grade > request.grade)
            .DefaultIfEmpty((byte)(package.maxRewardGrade + 1)).Min();
        account.All<GRADEUP_PACKAGE_INFO>().Put(package.packageId, package);
        (answer.packageId, answer.grade) = (request.packageId, request.grade);
    }
}
