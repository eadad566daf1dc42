namespace Plumefrolic;

/// <summary>The keys of the cup-in box: how many the player has, and when the last one came.</summary>
public sealed class CupInBoxKeyManager : Singleton<CupInBoxKeyManager>
{
    public const int CUPIN_KEY_CHARGE_MAX = 5;

    public DateTime CupInKeyReceivedTime { get; private set; } = DateTime.MinValue;

    /// <summary>Stored in the purse, which every prize and payment updates.</summary>
    public int CupInKeyCount => (int)Account.GetMoneyByType(eITEM_TYPE.CUPIN_KEY, -1);

    public void Init(int cupInKey, DateTime cupInKeyLastReceived)
    {
        Account.SetMoney(eITEM_TYPE.CUPIN_KEY, (uint)Math.Max(cupInKey, 0));
        CupInKeyReceivedTime = cupInKeyLastReceived;
    }

    public void SpendKey() => Account.SetMoney(eITEM_TYPE.CUPIN_KEY, (uint)Math.Max(CupInKeyCount - 1, 0));

    public void ResetMemoryData() => Init(0, DateTime.MinValue);
}
