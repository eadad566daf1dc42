namespace Plumefrolic;

/// <summary>Packages that the player has bought and that pay over time.</summary>
public sealed class PaidPackages : Singleton<PaidPackages>
{
    const int HoursOfADay = 24;

    readonly Dictionary<int, PERIOD_PACKAGE_INFO> periods = [];
    readonly Dictionary<int, GRADEUP_PACKAGE_INFO> gradeUps = [];

    /// <summary>Those of which today's present has been asked for, and hasn't been answered yet.</summary>
    readonly HashSet<int> asked = [];

    public static bool PaysOverTime(eITEM_TYPE kind) => kind is eITEM_TYPE.PERIOD or eITEM_TYPE.GRADEUP;

    public PERIOD_PACKAGE_INFO? GetPeriodPackageInfo(int packageId) => periods.GetValueOrDefault(packageId);

    /// <summary>There are days to come.</summary>
    public bool IsPaying(int packageId) => GetPeriodPackageInfo(packageId) is { } package && package.receivedCount < package.rewardCount;

    /// <summary>How many days are to come; empty for a package that doesn't pay.</summary>
    public string GetDaysLeftText(int packageId) => GetPeriodPackageInfo(packageId) is { } package && IsPaying(packageId)
        ? CTextData.GetTextFormat("PACKAGE_DAYS_LEFT", package.rewardCount - package.receivedCount) : "";

    public GRADEUP_PACKAGE_INFO? GetGradeUpPackageInfo(int packageId) => gradeUps.GetValueOrDefault(packageId);

    /// <summary>What a package pays by grades has all been taken.</summary>
    public bool HasPaidAll(int packageId) =>
        GetGradeUpPackageInfo(packageId) is { } package && package.receivedGrade > package.maxRewardGrade;

    /// <summary>Whether the server refuses another one of the same for now.</summary>
    public bool IsRunning(eITEM_TYPE kind, int packageId) =>
        kind == eITEM_TYPE.PERIOD ? IsPaying(packageId) : GetGradeUpPackageInfo(packageId) is not null;

    public void SetPeriodPackageInfo(IReadOnlyList<PERIOD_PACKAGE_INFO> told)
    {
        periods.Clear();
        foreach (PERIOD_PACKAGE_INFO package in told) periods[package.packageId] = package;
    }

    /// <summary>All that the player has: those of another account aren't among them.</summary>
    public void SetGradeUpPackageInfo(IReadOnlyList<GRADEUP_PACKAGE_INFO> told)
    {
        gradeUps.Clear();
        foreach (GRADEUP_PACKAGE_INFO package in told) gradeUps[package.packageId] = package;
        Changes.Mark();
    }

    /// <summary>A package has just been bought; nothing of it is paid yet.</summary>
    public void ProcessPeriodGradePackage(CCashShopItemData offer, DBTIMESTAMP buyDate)
    {
        int id = offer.m_rewardTypeID;
        if (offer.m_rewardType == eITEM_TYPE.PERIOD)
            periods[id] = new PERIOD_PACKAGE_INFO
            {
                packageId = id, rewardCount = offer.m_buyHourLimit / HoursOfADay,
                lastRewardReceiveDate = buyDate
            };
        else if (offer.m_rewardType == eITEM_TYPE.GRADEUP && CPackageShop.Instance.GetGradeUpPackageRewardByRewardId(id) is [_, ..] steps)
        {
            gradeUps[id] =
                new GRADEUP_PACKAGE_INFO
                {
                    packageId = id, receivedGrade = (byte)steps[0].m_grade,
                    maxRewardGrade = (byte)steps[^1].m_grade
                };
            Changes.Mark();
        }
    }

    /// <summary>Those that pay today and haven't yet.</summary>
    public IEnumerable<int> GetPeriodRewardIds() => periods.Values.Where(static package => package.receivedCount < package.rewardCount
        && ServerClock.CertainTime >= TimeManager.SetTime(package.lastRewardReceiveDate).Date.AddDays(1))
            .Select(static package => package.packageId);

    /// <summary>The same, each once: the server's answer takes a moment, and others may come before it.</summary>
    public List<int> TakeDue() => [.. GetPeriodRewardIds().Where(asked.Add)];

    /// <summary>The server has refused them, or can't answer any more.</summary>
    public void ForgetAsked() => asked.Clear();

    public void SetPeriodPackageRewardUpdate(sGAME_ANS_PERIOD_PACKAGE_REWARD paid)
    {
        asked.Remove(paid.packageId);
        if (GetPeriodPackageInfo(paid.packageId) is { } package)
            (package.receivedCount, package.lastRewardReceiveDate) = (paid.receivedCount, paid.lastRewardReceiveDate);
    }

    /// <summary>The next grade that pays is in turn; after the last there is none.</summary>
    public void SetGradeUpPackageReward(int packageId, byte grade)
    {
        if (GetGradeUpPackageInfo(packageId) is not { } package) return;
        package.receivedGrade = CPackageShop.Instance.GetGradeUpPackageRewardByRewardId(packageId).Select(static step => (byte)step.m_grade)
            .Where(next => next > grade).DefaultIfEmpty((byte)(package.maxRewardGrade + 1)).Min();
        Changes.Mark();
    }
}
