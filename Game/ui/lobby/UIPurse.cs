using System.Globalization;

namespace Plumefrolic;

/// <summary>The player's money, as it comes and goes. Guests have none, so they don't see it.</summary>
public sealed class UIPurse : Component
{
    public Q4Text m_gold;
    public Q4Text m_cash;

    static CAccountLevelData.ACCOUNTINFO Account => CAccountLevelData.Instance.AccountInfo;

    protected override void OnStarted()
    {
        Object.Active = LoginData.Instance.teamName != "";
        Account.OnUpdateMoneyCallback += Show;
    }

    void Show()
    {
        m_gold.text = Amount(eITEM_TYPE.GOLD);
        m_cash.text = Amount(eITEM_TYPE.CASH);
    }

    static string Amount(eITEM_TYPE money) => Account.GetMaxCheckMoney(money).ToString("N0", CultureInfo.InvariantCulture);

    protected override void OnDestroyed() => Account.OnUpdateMoneyCallback -= Show;
}
