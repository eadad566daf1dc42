namespace Plumefrolic;

/// <summary>Packages that the player has bought and that pay over time.</summary>
public sealed class PaidPackages : Singleton<PaidPackages>
{
    const int HoursPerDay = 24;

    readonly Dictionary<int, PERIOD_PACKAGE_INFO> periods = [];
    readonly Dictionary<int, GRADEUP_PACKAGE_INFO> gradeUps = [];

    /// <summary>The packages whose reward for today has been requested, but not received yet.</summary>
    readonly HashSet<int> requestedIds = [];

    public static bool PaysOverTime(eITEM_TYPE kind) => kind is eITEM_TYPE.PERIOD or eITEM_TYPE.GRADEUP;

    public PERIOD_PACKAGE_INFO? GetPeriodPackageInfo(int packageId) => periods.GetValueOrDefault(packageId);

    /// <summary>Whether a package will still pay on some days.</summary>
    public bool IsPaying(int packageId) => GetPeriodPackageInfo(packageId) is { } package && package.receivedCount < package.rewardCount;

    /// <summary>The number of remaining days as text; empty for a package that doesn't pay.</summary>
    public string GetDaysLeftText(int packageId) => GetPeriodPackageInfo(packageId) is { } package && IsPaying(packageId)
        ? CTextData.GetTextFormat("PACKAGE_DAYS_LEFT", package.rewardCount - package.receivedCount) : "";

    public GRADEUP_PACKAGE_INFO? GetGradeUpPackageInfo(int packageId) => gradeUps.GetValueOrDefault(packageId);

    /// <summary>Whether all rewards of a package for reaching grades have been taken.</summary>
    public bool HasPaidAll(int packageId) =>
        GetGradeUpPackageInfo(packageId) is { } package && package.receivedGrade > package.maxRewardGrade;

    /// <summary>Whether the server currently refuses another package of this kind.</summary>
    public bool IsRunning(eITEM_TYPE kind, int packageId) =>
        kind == eITEM_TYPE.PERIOD ? IsPaying(packageId) : GetGradeUpPackageInfo(packageId) is not null;

    public void SetPeriodPackageInfo(IReadOnlyList<PERIOD_PACKAGE_INFO> packages)
    {
        periods.Clear();
        foreach (PERIOD_PACKAGE_INFO package in packages) periods[package.packageId] = package;
    }

    /// <summary>Replaces all packages, including those of another account.</summary>
    public void SetGradeUpPackageInfo(IReadOnlyList<GRADEUP_PACKAGE_INFO> packages)
    {
        gradeUps.Clear();
        foreach (GRADEUP_PACKAGE_INFO package in packages) gradeUps[package.packageId] = package;
        Changes.Mark();
    }

    /// <summary>Adds a package that was just bought, with nothing paid yet.</summary>
    public void ProcessPeriodGradePackage(CCashShopItemData offer, DBTIMESTAMP buyDate)
    {
        int id = offer.m_rewardTypeID;
        if (offer.m_rewardType == eITEM_TYPE.PERIOD)
            periods[id] = new PERIOD_PACKAGE_INFO
            {
                packageId = id, rewardCount = offer.m_buyHourLimit / HoursPerDay,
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

    /// <summary>The packages that still have to pay today.</summary>
    public IEnumerable<int> GetPeriodRewardIds() => periods.Values.Where(static package => package.receivedCount < package.rewardCount
        && ServerClock.SafeServerTime >= TimeManager.SetTime(package.lastRewardReceiveDate).Date.AddDays(1))
            .Select(static package => package.packageId);

    /// <summary>The same, but each package only once, because the server's answer takes a moment.</summary>
    public List<int> TakeDuePackageIds() => [.. GetPeriodRewardIds().Where(requestedIds.Add)];

    /// <summary>Called when the server has refused the requests, or can't answer them any more.</summary>
    public void ForgetRequests() => requestedIds.Clear();

    public void SetPeriodPackageRewardUpdate(sGAME_ANS_PERIOD_PACKAGE_REWARD answer)
    {
        requestedIds.Remove(answer.packageId);
        if (GetPeriodPackageInfo(answer.packageId) is { } package)
            (package.receivedCount, package.lastRewardReceiveDate) = (answer.receivedCount, answer.lastRewardReceiveDate);
    }

    /// <summary>Moves to the next grade that pays, or past the last one.</summary>
    public void SetGradeUpPackageReward(int packageId, byte grade)
    {
        if (GetGradeUpPackageInfo(packageId) is not { } package) return;
        package.receivedGrade = CPackageShop.Instance.GetGradeUpPackageRewardByRewardId(packageId).Select(static step => (byte)step.m_grade)
            .Where(next => next > grade).DefaultIfEmpty((byte)(package.maxRewardGrade + 1)).Min();
        Changes.Mark();
    }
}
