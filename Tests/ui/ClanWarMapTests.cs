using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>The map of the war between clans.</summary>
public sealed class ClanWarMapTests : WidgetTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Each_stage_of_a_game_has_one_flag(int game)
    {
        Q4.ClanWarManager war = Q4.ClanWarManager.Instance;
        war.Parse();
        var told = new CLUB_WAR_CLIENT_MAIN_UI();
        told.mapInfos.AddRange(WarStages.Of(game)
            .Select(static stage => new CLUB_WAR_MAP { stageId = stage, stageGroupId = WarStages.GroupOf(stage) }));
        war.SetClanWarMainUIInfo(told);
        var flags =
            ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_Clan_New")!.Make(
                Main).GetAllInChildren<UI_ClanWarMapButton>(hidden: true);
        Assert.Equal(WarStages.Of(game).Order(), flags.Select(flag => war.StageAt(flag.m_CourseID)?.stageId ?? 0).Order());
        war.ClearClanWarInfo();
        // a round may continue after this data is gone
        Assert.All(WarStages.Of(game), stage => Assert.Equal(WarStages.LimitsOf(stage), war.SpendLimitOn((uint)stage)));
    }

    /// <summary>The player signs up with this golfer's gear, which then stays the same for the season.</summary>
    [Fact]
    public void A_player_who_comes_back_from_a_golfers_bag_sees_what_that_golfer_brings_to_the_war()
    {
        CharacterSlotManager.Instance.CurrentCharacter = eCHAR_TYPE.D02;
        UI_ClanWarMain war =
            ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_Clan_New")!.Make(Main)
                .GetAllInChildren<UI_ClanWarMain>(hidden: true)[0];
        UI_ClanWarGear gear = war.m_Gear;
        war.Object.Active = gear.Object.Active = true;
        gear.Show([], static () => { });
        var cards = gear.m_Golfers.Object.GetAllInChildren<UI_CharacterSlotCellView>();
        Assert.Equal("TabD02", Assert.Single(cards, static card => card.m_Select.Active).Object.Name);
        CharacterSlotManager.Instance.CurrentCharacter = eCHAR_TYPE.NONE;
    }

    /// <summary>The player may be choosing or signing up when members join or leave the clan.</summary>
    [Fact]
    public void Gear_chosen_for_the_war_stays_chosen_while_clan_news_arrive()
    {
        const ulong Chosen = 7;
        UI_ClanWarMain war =
            ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_Clan_New")!.Make(Main)
                .GetAllInChildren<UI_ClanWarMain>(hidden: true)[0];
        UI_ClanWarGear gear = war.m_Gear;
        war.Object.Active = gear.Object.Active = true;
        gear.Show([], static () => { });
        Q4.ClanWarManager.Instance.SetEquipID(eCHAR_TYPE.D01, Q4.ITEM_TYPE.WOOD, Chosen);
        gear.Show([], static () => { });
        Assert.Equal(Chosen, Q4.ClanWarManager.Instance.GetEquipID(eCHAR_TYPE.D01, Q4.ITEM_TYPE.WOOD));
        gear.Object.Active = false;
        gear.Object.Active = true;
        Assert.Equal(0ul, Q4.ClanWarManager.Instance.GetEquipID(eCHAR_TYPE.D01, Q4.ITEM_TYPE.WOOD));
    }
}
