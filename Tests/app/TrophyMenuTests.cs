using System.Numerics;
using System.Text.Json.Nodes;
using Engine;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TrophyMenuTests : IDisposable
{
    /// <summary>Half the width of a trophy, as shown in the bag.</summary>
    const float HalfTrophyWidth = 40f;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose()
    {
        CPrideManager.Instance.ResetMemoryData();
        pilot.Dispose();
    }

    /// <summary>The lobby shows it first, unless the player was faster. A touch on a trophy that is already there takes it away.</summary>
    [Fact]
    public void A_presented_trophy_stays_among_the_others_where_it_was_placed()
    {
        pilot.EnterLobby();
        CPrideManager.Instance.ApplyAnswer(JsonNode.Parse("""{"told":"","prides":[{"id":1,"progress":1,"owner":255}]}"""));
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ChangeMenu(eMENU_MODE.PRIDE);
        pilot.WaitUntil("the trophy is handed over", () => windows.GetPopup<UI_PridePopup>() is not null);
        pilot.Step(3);
        windows.GetPopup<UI_PridePopup>()!.OnClickNextProcess();
        pilot.Step(3);
        UI_Pride menu = windows.GetMenu<UI_Pride>()!;
        Assert.True(menu.prideListContent.Object.GetAllInChildren<UI_PrideSlot>()[0].equipRoot.Object.Active);
    }

    /// <summary>The lobby has requested the trophies, but the player was faster than the answer.</summary>
    [Theory]
    [InlineData(eMENU_MODE.CHARACTER)]
    [InlineData(eMENU_MODE.GEAR)]
    [InlineData(eMENU_MODE.FITTINGROOM_CHARACTER)]
    [InlineData(eMENU_MODE.COSTUME_BOOK)]
    public void A_golfer_has_his_trophy_in_every_menu_once_the_server_has_sent_it(eMENU_MODE menu)
    {
        pilot.EnterLobby();
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.EnterMenu(menu);
        pilot.WaitUntil("the menu is open", () => windows.CurrentMenuBase is not UIMainMenu);
        CPrideManager.Instance.ApplyAnswer(JsonNode.Parse("""{"told":"1","prides":[{"id":1,"progress":1,"owner":0}]}"""));
        CPrideObject trophy = CPrideManager.Instance.CurrentMyPrideObject!;
        Assert.True(trophy.Object.Active);
        pilot.Step(2);
        Assert.NotEqual(0, LobbyStage.Current!.Object.Get<Camera>()!.CullingMask & 1 << trophy.PrideModelObject!.Layer);
    }

    /// <summary>The items to clear out are shown where both of them stood.</summary>
    [Fact]
    public void A_trophy_leaves_and_returns_with_its_golfer_while_the_bag_is_cleared()
    {
        pilot.EnterLobby();
        CPrideManager.Instance.ApplyAnswer(JsonNode.Parse("""{"told":"1","prides":[{"id":1,"progress":1,"owner":0}]}"""));
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.EnterMenu(eMENU_MODE.GEAR);
        pilot.WaitUntil("the bag is open", () => windows.GetMenu<UI_Gear>() is not null);
        UI_Gear bag = windows.GetMenu<UI_Gear>()!;
        Vector3 trophyPosition = CPrideManager.Instance.CurrentMyPrideObject!.PrideModelObject!.Transform.Position;
        (UIRect wornGearTile, UIRect gearList) = (bag.m_BaseInfoPanel.mEquipGear[0].Rect, bag.m_GearList.m_Tiles.Rect);
        // seen between them
        Assert.InRange(UIManager.Instance!.GetUIScreenPoint(trophyPosition, LobbyStage.Current!.Object.Get<Camera>()!).X,
            UIMoneySkillEffect.GetCenterOnLayer(wornGearTile, bag.Rect).X + wornGearTile.Bounds.Width / 2f
                + HalfTrophyWidth,
                UIMoneySkillEffect.GetCenterOnLayer(gearList, bag.Rect).X - gearList.Bounds.Width / 2f - HalfTrophyWidth);
        bag.OnClickGearSell();
        Assert.False(CPrideManager.Instance.CurrentMyPrideObject!.Object.Active);
        bag.OnClickCloseMode();
        Assert.True(CPrideManager.Instance.CurrentMyPrideObject!.Object.Active);
    }

    /// <summary>Every window that closes in the lobby updates it.</summary>
    [Fact]
    public void A_trophy_stays_in_place_while_its_golfer_turns()
    {
        pilot.EnterLobby();
        CPrideManager.Instance.ApplyAnswer(JsonNode.Parse("""{"told":"1","prides":[{"id":1,"progress":1,"owner":0}]}"""));
        LobbyStage stage = LobbyStage.Current!;
        Vector3 positionBefore = GetTrophyPosition();
        stage.TurnGolfer(180f);
        Assert.Equal(0f, Vector3.Distance(positionBefore, GetTrophyPosition()), 0.001f);

        Vector3 GetTrophyPosition()
        {
            stage.ShowPride();
            return CPrideManager.Instance.CurrentMyPrideObject!.PrideModelObject!.Transform.Position;
        }
    }
}
