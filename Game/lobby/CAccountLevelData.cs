namespace Plumefrolic;

/// <summary>The player's team level and money, as reported by the server.</summary>
public sealed partial class CAccountLevelData : Singleton<CAccountLevelData>
{
    public const uint ACCOUNT_LEVEL_MAX = 50;

    readonly OrderedDictionary<uint, CAccountLevel> m_CDicAccountLevelData = [];

    public ACCOUNTINFO AccountInfo { get; } = new();

    public AccountInfoBeforeLevelUp m_accountInfoBeforeLevelUp { get; private set; }

    protected override void OnInstance()
    {
        foreach (CAccountLevel row in BinaryParser.StartLoadData<CAccountLevel>("ACCOUNT_TABLE_data"))
            m_CDicAccountLevelData.TryAdd(row.level, row);
    }

    public CAccountLevel? GetAccountLevel(uint level) => m_CDicAccountLevelData.GetValueOrDefault(level);

    public CAccountLevel? GetCurAccountLevel() => GetAccountLevel(AccountInfo.PlayerAccountLevel);

    public CAccountLevel? GetBeforeAccountLevel() => GetAccountLevel(m_accountInfoBeforeLevelUp.level);

    /// <summary>The total experience at the start of the level.</summary>
    public uint GetAccountMinimumExpAmountPerLevel(uint level) => level <= 1 ? 0 : GetAccountLevel(level - 1)?.exp ?? 0;

    public uint GetAccountMaximumExpAmountPerLevel(uint level) => GetAccountLevel(level)?.exp ?? 0;

    /// <summary>An amount that ends a level still belongs to it.</summary>
    public uint GetAccountLevelAsExpAmount(float exp)
    {
        foreach (CAccountLevel row in m_CDicAccountLevelData.Values)
            if (row.level == ACCOUNT_LEVEL_MAX || exp <= row.exp) return row.level;
        return 0;
    }

    /// <summary>The experience gained within the current level, and the amount that the level needs.</summary>
    public (float Gained, float Needed) GetLevelExp(float exp)
    {
        uint level = GetAccountLevelAsExpAmount(exp);
        float start = GetAccountMinimumExpAmountPerLevel(level), needed = MathF.Max(GetAccountMaximumExpAmountPerLevel(level) - start, 0f);
        return (Math.Clamp(exp - start, 0f, needed), needed);
    }

    /// <summary>The progress within the level, from 0 to 1.</summary>
    public float GetAccountProgress(float exp) => GetLevelExp(exp) is (var gained, > 0f and var needed) ? gained / needed : 1f;

    /// <param name="notEnoughCost">What the player lacks.</param>
    public bool IsBuyCost(eITEM_TYPE buyType, uint cost, out uint notEnoughCost)
    {
        uint balance = AccountInfo.GetMoneyByType(buyType, -1);
        notEnoughCost = cost > balance ? cost - balance : 0;
        return notEnoughCost == 0;
    }

    public void SetAccountInfoAsServerLogIn(sGAME_ANS_LOGIN_USER answer)
    {
        AccountInfo.SetMoney(eITEM_TYPE.GOLD, (uint)answer.gameMoney);
        AccountInfo.SetMoney(eITEM_TYPE.CASH, (uint)answer.cashMoney);
        CupInBoxKeyManager.Instance.Init(answer.cupInKey, answer.cupInKeyLastRecv.ToDateTime());
        AccountInfo.SetMoney(eITEM_TYPE.MILEAGE, (uint)answer.mileage);
        AccountInfo.RememberMileage();
        AccountInfo.SetMoney(eITEM_TYPE.TEAMRANKING_COIN, (uint)answer.teamRankingCoin);
        AccountInfo.SetMoney(eITEM_TYPE.CLUB_COIN, (uint)answer.clubCoin);
        AccountInfo.SetMoney(eITEM_TYPE.FRIENDSHIP_POINT, (uint)answer.friendshipPoint);
        (AccountInfo.PlayerAccountLevel, AccountInfo.PlayerAccountExp) = ((uint)answer.userLevel, (uint)answer.userExp);
        m_accountInfoBeforeLevelUp = new AccountInfoBeforeLevelUp((uint)answer.userLevel, (uint)answer.userExp, 0);
        AccountInfo.SetPayCash((uint)answer.payCashMoney);
    }

    /// <summary>Called when another player is about to log in, perhaps a new one who owns nothing.</summary>
    public void ResetMemoryData()
    {
        SetAccountInfoAsServerLogIn(new sGAME_ANS_LOGIN_USER { userLevel = 1 });
        AccountInfo.MyCouponList.Clear();
    }

    public void SetAccountInfoAsServerLevelUp(sGAME_NOT_USER_LEVEL_UP notice)
    {
        m_accountInfoBeforeLevelUp = new AccountInfoBeforeLevelUp(AccountInfo.PlayerAccountLevel, AccountInfo.PlayerAccountExp,
            (uint)notice.userGainExp);
        (AccountInfo.PlayerAccountLevel, AccountInfo.PlayerAccountExp) = ((uint)notice.userLevel, (uint)notice.userExp);
        Changes.Mark(); // a round's pay may come when the player is back in the lobby
    }
}
