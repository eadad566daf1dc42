/*
 * Keeps track of the clothing a player has collected, pays for complete sets and raises golfers'
 * book levels. Count is driven by deeds: when clothing is gained, it adds unknown pieces to
 * CollectedClothes and notifies the player. GetPieces joins these with the default costumes of the
 * player's golfers, and GetInfo, PaySets and LevelUp work from that result. PaidSets remembers
 * which rewards were paid.
 */
namespace Plumefrolic.Server;

/// <summary>
/// The costume book: it contains every piece of clothing that a player has ever owned. Complete sets give a reward once, and golfers
/// improve with the number of pieces.
/// </summary>
sealed class ClothesBook : IDeedCounter
{
    readonly Dictionary<int, TableRow> sets = TableRow.Read("COSTUME_BOOK_SET_TABLE").ToDictionary(row => row.Int("GROUP_ID"));

    /// <summary>The default costumes of golfers.</summary>
    static readonly ILookup<eCHAR_TYPE, int> DefaultCostumes = TableRow.Read("COSTUME_BOOK_SINGLE_TABLE")
        .ToLookup(GetGolfer, row => row.Int("COSTUME_ID"));

    /// <summary>
    /// Maps a golfer and a book level to the number of pieces which that level requires.
    /// </summary>
    readonly Dictionary<(eCHAR_TYPE, int Level), int> levels = TableRow.Read("COSTUME_BOOK_ABILITY_TABLE")
        .ToDictionary(row => (GetGolfer(row), row.Int("GRADE")), row => row.Int("COUNT"));

    static eCHAR_TYPE GetGolfer(TableRow row) => Enum.Parse<eCHAR_TYPE>(row.Text("CHARACTER"));

    /// <summary>
    /// The two lists run in parallel, so the golfer is repeated for each costume: three default
    /// costumes give the same golfer three times.
    /// </summary>
    public static sGAME_NOT_COSTUME_BOOK_UPDATE CreateNoticeFor(eCHAR_TYPE golfer) =>
        new() { charTypeList = [.. DefaultCostumes[golfer].Select(_ => golfer)], updateBookList = [.. DefaultCostumes[golfer]] };

    public void Count(Player player, Deed deed)
    {
        if (deed is not { Kind: eMISSION_TYPE.CLOTH, Subtype: eMISSION_SUBTYPE.GET }) return;
        List<int> knownPieces = player.Account.Get<CollectedClothes>().Pieces;
        // Compares the whole wardrobe with the book instead of relying on the deed, which doesn't
        // say here what was gained. Distinct is for costumes owned twice. The array is complete
        // before the list it was compared with grows.
        int[] newPieces = [.. player.Account.All<COSTUME>().Select(static costume => costume.costumeId).Distinct().Except(knownPieces)];
        if (newPieces.Length == 0) return;
        player.Account.Change<CollectedClothes>(book => book.Pieces.AddRange(newPieces));
        player.Tell(new sGAME_NOT_COSTUME_BOOK_UPDATE
        {
            charTypeList = [.. newPieces.Select(static id => Enum.Parse<eCHAR_TYPE>(Goods.Costume(id).Text("CHARACTER_LIMIT")))],
            updateBookList = [.. newPieces],
        });
    }

    /// <summary>
    /// Default costumes aren't written to the book by this class but follow from the golfers on the
    /// team. The set drops pieces that come from both sources.
    /// </summary>
    HashSet<int> GetPieces(Account account) =>
        [.. account.Get<CollectedClothes>().Pieces, .. account.All<CHARACTER_INFO>()
            .SelectMany(golfer => DefaultCostumes[(eCHAR_TYPE)golfer.slotIndex])];

    public void GetInfo(Player player, sGAME_REQ_COSTUME_BOOK_INFO request, sGAME_ANS_COSTUME_BOOK_INFO answer)
    {
        answer.costumeBookList.AddRange(GetPieces(player.Account));
        answer.costumeBookCompleteList.AddRange(player.Account.Get<CollectedClothes>().PaidSets);
    }

    public void PaySets(Player player, sGAME_REQ_COSTUME_BOOK_COMPLETE request, sGAME_ANS_COSTUME_BOOK_COMPLETE answer)
    {
        Account account = player.Account;
        // Collected once, before any reward is paid, so a piece won in this request doesn't help
        // to complete another set in it.
        HashSet<int> pieces = GetPieces(account);
        if (request.costumeBookCompleteGroup.Count == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        foreach (int id in request.costumeBookCompleteGroup)
        {
            if (!sets.TryGetValue(id, out TableRow? set) || GetGolfer(set) != request.charType)
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
            // Read anew for each set, so that an ID listed twice in one request is refused the
            // second time.
            if (account.Get<CollectedClothes>().PaidSets.Contains(id)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
            if (!Clothes.GetPieces(set).All(pieces.Contains)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
            account.Change<CollectedClothes>(book => book.PaidSets.Add(id));
            answer.completeReward.AddRange(Grant.Pay(account, Prices.Of(set, "REWARD_TYPE", "REWARD_ID", "NCOUNT")));
        }
        (answer.charType, answer.costumeBookCompleteGroup) = (request.charType, request.costumeBookCompleteGroup);
    }

    public void LevelUp(Player player, sGAME_REQ_COSTUME_BOOK_LEVELUP request, sGAME_ANS_COSTUME_BOOK_LEVELUP answer)
    {
        HashSet<int> pieces = GetPieces(player.Account);
        // Adds up the golfer's default costumes and the owned pieces of each of the golfer's sets,
        // complete or not. With 3 defaults and sets of which 2 and 4 pieces are owned, the count
        // is 9.
        int count = DefaultCostumes[request.charType].Count(pieces.Contains)
            + sets.Values.Where(set => GetGolfer(set) == request.charType).Sum(set => Clothes.GetPieces(set).Count(pieces.Contains));
        player.Account.All<CHARACTER_INFO>().Change((long)request.charType, golfer =>
        {
            // Looks up the next level only, so a request gives one level. After the last level
            // there is no entry, which is refused like a lack of pieces.
            if (!levels.TryGetValue((request.charType, golfer.costumeBookLevel + 1), out int required) || count < required)
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
            answer.costumeBookLevel = ++golfer.costumeBookLevel;
        });
        answer.charType = request.charType;
    }
}
