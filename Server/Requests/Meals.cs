namespace Plumefrolic.Server;

/// <summary>Meals help all golfers for a while. Another helping makes it longer.</summary>
sealed class Meals(TimeProvider clock)
{
    sealed class Meal
    {
        public int ItemId { get; set; }

        public DateTime Until { get; set; }
    }

    readonly Dictionary<int, int> minutes = TableRow.Read("BUFF_TABLE").ToDictionary(row => row.Int("ID"), row => row.Int("TIME"));

    public void List(Player player, sGAME_REQ_BUFF_INFO request, sGAME_ANS_BUFF_INFO answer) => answer.buffList.AddRange(
        player.Account.All<Meal>().Where(meal => meal.Until > clock.Now)
            .Select(meal => new BuffSimpleInfo { id = (uint)meal.ItemId, expirationTime = meal.Until.DBTIMESTAMP() }));

    public ITEM_INFO Serve(Account account, Payment helpings)
    {
        Shelf<Meal> meals = account.All<Meal>();
        DateTime start = meals[helpings.ItemId] is { } meal && meal.Until > clock.Now ? meal.Until : clock.Now;
        DateTime end = start.AddMinutes(minutes[helpings.ItemId] * helpings.Count);
        meals.Put(helpings.ItemId, new Meal { ItemId = helpings.ItemId, Until = end });
        return new ITEM_INFO
        {
            itemType = (byte)eITEM_TYPE.BUFF, itemId = helpings.ItemId, itemCount = helpings.Count, expirationTime = end.DBTIMESTAMP(),
            equipCharSlot = SIZE_DEFINE.NOT_EQUIP,
        };
    }
}
