namespace Plumefrolic.Server;

/// <summary>Meals give all golfers a bonus for a limited time, which another helping extends.</summary>
sealed class Meals(TimeProvider clock)
{
    sealed class Meal
    {
        public int ItemId { get; set; }

        public DateTime Until { get; set; }
    }

    static readonly Dictionary<int, TableRow> MealRows = TableRow.Read("BUFF_TABLE").ToDictionary(row => row.Int("ID"));

    public void List(Player player, sGAME_REQ_BUFF_INFO request, sGAME_ANS_BUFF_INFO answer) =>
        answer.buffList.AddRange(ActiveBuffsOf(player.Account, clock.Now));

    /// <summary>The meals that are active at a certain time.</summary>
    public static IEnumerable<BuffSimpleInfo> ActiveBuffsOf(Account account, DateTime now) =>
        ActiveMealsOf(account, now)
            .Select(static meal => new BuffSimpleInfo { id = (uint)meal.ItemId, expirationTime = meal.Until.DBTIMESTAMP() });

    static IEnumerable<Meal> ActiveMealsOf(Account account, DateTime now) => account.All<Meal>().Where(meal => meal.Until > now);

    /// <summary>The abilities of all active meals.</summary>
    public IEnumerable<long> AbilitiesOf(Account account) =>
        ActiveMealsOf(account, clock.Now).Select(static meal => MealRows[meal.ItemId].Long("ABILITY_ID"));

    public ITEM_INFO Serve(Account account, Payment helpings)
    {
        RecordSet<Meal> meals = account.All<Meal>();
        DateTime start = meals[helpings.ItemId] is { } meal && meal.Until > clock.Now ? meal.Until : clock.Now;
        DateTime end = start.AddMinutes(MealRows[helpings.ItemId].Int("TIME") * helpings.Count);
        meals.Put(helpings.ItemId, new Meal { ItemId = helpings.ItemId, Until = end });
        return new ITEM_INFO
        {
            itemType = (byte)eITEM_TYPE.BUFF, itemId = helpings.ItemId, itemCount = helpings.Count, expirationTime = end.DBTIMESTAMP(),
            equipCharSlot = SIZE_DEFINE.NOT_EQUIP,
        };
    }
}
