namespace Plumefrolic;

/// <content>The player's money.</content>
public sealed partial class CAccountLevelData
{
    /// <summary>The player's balance of every kind of money. Screens that show it are notified of every change.</summary>
    public sealed class ACCOUNTINFO
    {
        const uint MaxDisplayedMoney = 999_999_999;

        readonly Dictionary<eITEM_TYPE, uint> balances = new()
        {
            [eITEM_TYPE.CASH] = 0, [eITEM_TYPE.GOLD] = 0, [eITEM_TYPE.CUPIN_KEY] = 0, [eITEM_TYPE.CLUB_COIN] = 0, [eITEM_TYPE.MILEAGE] = 0,
            [eITEM_TYPE.TEAMRANKING_COIN] = 0, [eITEM_TYPE.FRIENDSHIP_POINT] = 0,
        };

        uint paycash;
        uint prevmileage;

        public uint PlayerAccountLevel { get; set; } = 1;

        public uint PlayerAccountExp { get; set; }

        public List<COUPON_INFO> MyCouponList { get; } = [];

        /// <summary>Those that can still be used. The one that ends first comes first.</summary>
        public List<COUPON_INFO> ValidCoupons => [.. MyCouponList
            .Where(static coupon => coupon.couponCount > 0 && ServerClock.GetRemainTime(coupon.endDate.ToDateTime()) > TimeSpan.Zero)
            .OrderBy(static coupon => coupon.endDate.ToDateTime())];

        /// <summary>Called at once when set, and then on every change.</summary>
        public Action? OnUpdateMoneyCallback
        {
            get;
            set
            {
                field = value;
                value?.Invoke();
            }
        }

        public Action? OnUpdateCoinCallback
        {
            get;
            set
            {
                field = value;
                value?.Invoke();
            }
        }

        /// <summary>Cash that was paid for is spent like any other.</summary>
        static eITEM_TYPE GetBalanceType(eITEM_TYPE type) => type == eITEM_TYPE.PAY_CASH ? eITEM_TYPE.CASH : type;

        /// <param name="itemIndex">Which ticket; -1 for money.</param>
        public uint GetMoneyByType(eITEM_TYPE moneyType, int itemIndex) => moneyType == eITEM_TYPE.TICKET
            ? (uint)Inventory.GetHaveTicketCount(itemIndex)
            : balances.GetValueOrDefault(GetBalanceType(moneyType));

        public uint GetMaxCheckMoney(eITEM_TYPE moneyType) =>
            Math.Min(balances.GetValueOrDefault(GetBalanceType(moneyType)), MaxDisplayedMoney);

        public void SetMoney(eITEM_TYPE moneyType, uint value)
        {
            eITEM_TYPE balanceType = GetBalanceType(moneyType);
            if (!balances.ContainsKey(balanceType)) return;
            balances[balanceType] = value;
            paycash = Math.Min(paycash, balances[eITEM_TYPE.CASH]);
            NotifyOfChange(balanceType);
        }

        public void AddMoney(eITEM_TYPE moneyType, uint value)
        {
            eITEM_TYPE balanceType = GetBalanceType(moneyType);
            if (balances.TryGetValue(balanceType, out uint balance))
                SetMoney(balanceType, (uint)Math.Min((ulong)balance + value, uint.MaxValue));
        }

        void NotifyOfChange(eITEM_TYPE balanceType)
        {
            Changes.Mark();
            OnUpdateMoneyCallback?.Invoke();
            if (balanceType == eITEM_TYPE.MILEAGE) OnUpdateCoinCallback?.Invoke();
        }

        /// <summary>Marks the current stamps as shown, so that they aren't animated again.</summary>
        public void RememberMileage() => prevmileage = balances[eITEM_TYPE.MILEAGE];

        /// <summary>Shows the shop stamps earned since the last time flying to the top bar.</summary>
        public void CheckMileageEffect(UIRect from)
        {
            (uint before, uint now) = (prevmileage, balances[eITEM_TYPE.MILEAGE]);
            RememberMileage();
            if (now > before) UIWindowManager.Instance?.ShowMoneyBarPopup(
                [new MoneyEffectData(UI_TopBarItemControl.eTopbarItemType.TOP_COIN, (int)(now - before), from,
                    originalMoneyValue: before)]);
        }

        /// <summary>The part of the cash that was paid for.</summary>
        public uint GetPayCash() => paycash;

        public void SetPayCash(uint value) => paycash = value;

        public void AddPayCash(uint value) => paycash += value;
    }
}
