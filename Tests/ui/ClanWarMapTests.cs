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
        Q4.ClanWarManager warManager = Q4.ClanWarManager.Instance;
        warManager.Parse();
        var mapInfo = new CLUB_WAR_CLIENT_MAIN_UI();
        mapInfo.mapInfos.AddRange(WarStages.Of(game)
            .Select(static stage => new CLUB_WAR_MAP { stageId = stage, stageGroupId = WarStages.GetGroup(stage) }));
        warManager.SetClanWarMainUIInfo(mapInfo);
        var flags =
            ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_Clan_New")!.Create(
                MainCanvas).GetAllInChildren<UI_ClanWarMapButton>(includeHidden: true);
        Assert.Equal(WarStages.Of(game).Order(), flags.Select(flag => warManager.FindStageAtFlag(flag.m_CourseID)?.stageId ?? 0).Order());
        warManager.ClearClanWarInfo();
        // a round may continue after this data is gone
        Assert.All(WarStages.Of(game), stage => Assert.Equal(WarStages.GetLimits(stage), warManager.GetSpendLimit((uint)stage)));
    }

    /// <summary>The player signs up with this golfer's gear, which then stays the same for the season.</summary>
    [Fact]
    public void A_player_who_comes_back_from_a_golfers_bag_sees_what_that_golfer_brings_to_the_war()
    {
        CharacterSlotManager.Instance.CurrentCharacter = eCHAR_TYPE.D02;
        UI_ClanWarMain war =
            ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_Clan_New")!.Create(MainCanvas)
                .GetAllInChildren<UI_ClanWarMain>(includeHidden: true)[0];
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
        const ulong ChosenItem = 7;
        UI_ClanWarMain war =
            ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_Clan_New")!.Create(MainCanvas)
                .GetAllInChildren<UI_ClanWarMain>(includeHidden: true)[0];
        UI_ClanWarGear gear = war.m_Gear;
        war.Object.Active = gear.Object.Active = true;
        gear.Show([], static () => { });
        Q4.ClanWarManager.Instance.SetEquipID(eCHAR_TYPE.D01, Q4.ITEM_TYPE.WOOD, ChosenItem);
        gear.Show([], static () => { });
        Assert.Equal(ChosenItem, Q4.ClanWarManager.Instance.GetEquipID(eCHAR_TYPE.D01, Q4.ITEM_TYPE.WOOD));
        gear.Object.Active = false;
        gear.Object.Active = true;
        Assert.Equal(0ul, Q4.ClanWarManager.Instance.GetEquipID(eCHAR_TYPE.D01, Q4.ITEM_TYPE.WOOD));
    }
}
