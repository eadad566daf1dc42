using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The game's own gear: everything that it refers to must exist, and its sets must give what they promise.</summary>
public sealed class GearTableTests : WorldTest
{
    const int Heron = 410051, Skylark = 410071, Sunflare = 410091, Wildfeather = 411031;

    static ItemManager Items => ItemManager.Instance;

    public GearTableTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
    }

    [Fact]
    public void Every_piece_has_a_name_a_picture_and_an_upgrade()
    {
        List<ItemData> sold =
            [.. BinaryParser.StartLoadData<ItemData>("GEAR_TABLE_data")
                .Where(row => row.buyCan).Select(row => Items.GetItem(row.table_idx))];
        Assert.Equal(63, sold.Count);
        Assert.All(sold, gear =>
        {
            Assert.True(CTextData.HasTextKey(gear.name), gear.name);
            Assert.NotNull(ResourceLoader.Load<Sprite>("Icons/" + gear.path));
            Assert.NotNull(Items.GetGearEnchantData(gear.type, (int)gear.rank, gear.gearInfo.maxEnchant));
            Assert.NotNull(Items.GetGearDestroyData(gear.type, (int)gear.rank, gear.gearInfo.maxEnchant));
            Assert.NotNull(CCashShop.Instance.GetShopItemFromRewardTableId(gear.table_idx));
            if ((int)gear.rank >= Items.GearDefine.gearTransferOpenGrade) // then even a single level can be transferred
                Assert.All(Enumerable.Range(1, gear.gearInfo.maxEnchant),
                    level => Assert.NotNull(Items.GetGearTransferData((int)gear.rank, level)));
        });
        foreach (eCHAR_TYPE golfer in new[] { eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03, eCHAR_TYPE.D04 })
            Assert.All(InventoryManager.Instance.GetGearItemAbility(golfer, originStat: true), stat => Assert.True(stat > 0));
    }

    /// <summary>Both the text and the number must know what is a distance.</summary>
    [Fact]
    public void Descriptions_in_metres_are_shown_in_yards_to_players_who_use_yards()
    {
        CUnitManager.Instance.SetOptionDirty(useYards: true);
        string[] tables = ["GEAR_SET_ABILITY", "SKILL_CARD_ENCHANT_STAT", "CHARACTER_SKILL_TABLE", "CADDIE_SKILL_TABLE"];
        string[] wrongDescriptions =
        [
            .. tables.SelectMany(static table => BinaryParser.StartLoadData<AbilityData>(table + "_data"))
            .Select(static row => Items.GetAbilityData(row.idx)!)
                .GroupBy(static ability => ability.desc)
                .Where(static levels => CTextData.GetText(levels.Key)
                    .Contains("{0} yd") != levels.Any(static level => level.DisplayValue != level.value))
                .Select(static levels => levels.Key),
        ];
        CUnitManager.Instance.SetOptionDirty(useYards: false);
        Assert.Empty(wrongDescriptions);
    }

    static GearSetBonuses GetSetBonuses(params ReadOnlySpan<(int First, int Pieces)> lines)
    {
        List<SetItemSubData> pieces = [];
        foreach ((int first, int count) in lines)
            for (int i = 0; i < count; i++) pieces.Add(new SetItemSubData(ItemManager.Instance.GetItem(first + i).gearInfo.setGroupID, 0));
        return GearSetBonuses.Of(eCHAR_TYPE.D01, pieces);
    }

    [Fact]
    public void Three_pieces_of_a_line_give_one_bonus_and_six_give_two()
    {
        Assert.Empty(GetSetBonuses((Heron, 2), (Skylark, 2)).Abilities);
        Assert.Equal(eABILITY_EFFECT.CONTROL, Assert.Single(GetSetBonuses((Heron, 3)).Abilities).effect);
        Assert.Equal(3, GetSetBonuses((Heron, 6)).Abilities.Count);
        Assert.Equal([eABILITY_EFFECT.CONTROL, eABILITY_EFFECT.POWER],
            GetSetBonuses((Heron, 3), (Skylark, 4)).Abilities.Select(ability => ability.effect));
    }

    [Fact]
    public void The_smallest_of_three_bonuses_is_dropped()
    {
        GearSetBonuses bonuses = GetSetBonuses((Heron, 3), (Skylark, 3), (Sunflare, 3));
        Assert.Equal((eITEM_RANK.RARE, 2), (bonuses.Excluded!.Set.rank, bonuses.Abilities.Count));
    }

    [Fact]
    public void Special_gear_completes_lines_of_its_rank()
    {
        ItemData specialGear = Items.GetItem(Wildfeather);
        List<SingleGearSetItem> completed = Items.GetSingleGearSetList([specialGear, Items.GetItem(Heron + 1), Items.GetItem(Heron + 2)],
            GetSetBonuses());
        Assert.Equal(3, Assert.Single(completed).SetItems.Count);
        Assert.Empty(Items.GetSingleGearSetList([specialGear, Items.GetItem(Skylark + 1), Items.GetItem(Skylark + 2)], GetSetBonuses()));
    }

    /// <summary>The golfer doesn't wear any of it now.</summary>
    [Fact]
    public void Gear_signed_up_for_a_clan_round_counts_as_a_line_before_it()
    {
        ClanWarManager.Instance.SetClanWarMainUIInfo(new CLUB_WAR_CLIENT_MAIN_UI());
        Assert.Equal(10 * CharacterStats.Point, GetPowerWith(pieces: 3) - GetPowerWith(pieces: 2));

        static int GetPowerWith(int pieces)
        {
            var registered = new CLUB_WAR_REGISTERED();
            for (int i = 0; i < pieces; i++) registered.eqGearsInfo[i].itemId = Skylark + i;
            ClanWarManager.Instance.SetClanWarGearRegisteredInfo(new CLUB_WAR_SEASON(), [registered]);
            return ClanWarManager.Instance.GetStats(eCHAR_TYPE.D01)[(int)eABILITY_TYPE.POWER];
        }
    }

    /// <summary>The room remembers the last round until the next one begins.</summary>
    [Fact]
    public void A_golfer_back_from_a_clan_round_has_its_worn_gear()
    {
        var playedDeck = new PLAY_DECK_INFO { charType = eCHAR_TYPE.D01 };
        for (int i = 0; i < 3; i++) playedDeck.eqGearsInfo[i].itemId = Skylark + i;
        RoomManager room = RoomManager.Instance;
        (room.NetworkType, room.m_GameRuleType, room.MultiGameMode) =
            (eNETWORK_TYPE.MULTI, eGAME_RULE.MULTI_STROKE, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB);
        room.m_tMyPlayer.SetJoinInfo(new JOIN_INFO { deckInfos = [playedDeck] }, needDeck: 1);
        Assert.Empty(InventoryManager.Instance.GetGearSetAbility(eCHAR_TYPE.D01, originStat: false).Abilities);
    }

    [Theory]
    [InlineData(-500f, 0)]
    [InlineData(5.5f, 1)]
    [InlineData(10f, 1)]
    [InlineData(25f, 2)]
    [InlineData(9999f, 0)]
    public void Stats_that_keep_up_with_power_have_their_bonus(float gap, int icons) =>
        Assert.Equal(icons, Items.GetPowerGapData(eABILITY_TYPE.CONTROL, gap).icon_count);

    [Theory]
    [InlineData(1, 0, 2, 1)]
    [InlineData(0, 0, 10, 0)]
    [InlineData(5, 81, 1, 0)]
    public void Ten_stars_are_a_moon(byte rank, int enchant, int stars, int moons)
    {
        var gear = new ServerItemData { rank = rank, enchant_count = enchant };
        Assert.Equal((stars, moons), (gear.GetStarCount(), gear.GetMoonCount()));
    }
}
