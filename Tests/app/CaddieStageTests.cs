using System.Numerics;
using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A caddie on the lobby's stage: it shows itself when it has grown up, and tries on clothes.</summary>
public sealed class CaddieStageTests : ConnectedLobbyTest
{
    static Vector3 CaddiePosition => CPetManager.PetOutGameInstance()!.Transform.Position;

    [Fact]
    public void News_behind_a_grown_caddies_window_leaves_it_centred()
    {
        var caddie = new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = 2, level = 10 };
        CharacterSlotManager.Instance.SetCaddieInfo(caddie);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.CADDIE);
        pilot.WaitUntil("the caddies are listed", static () => UICharacterCaddie.Instance != null);
        pilot.WaitSeconds(1f);
        Vector3 sidePosition = CaddiePosition;
        UIPopupBase evolutionPopup = UIWindowManager.Instance.ShowCaddieEvolutionMessagePopup(caddie)!;
        Vector3 centerPosition = CaddiePosition;
        Assert.NotEqual(sidePosition, centerPosition);
        Changes.Mark();
        pilot.WaitSeconds(0.5f);
        Assert.Equal(centerPosition, CaddiePosition);
        evolutionPopup.OnClose();
        pilot.WaitSeconds(0.5f);
        Assert.Equal(sidePosition, CaddiePosition);
    }

    /// <summary>An option blurs everything that is far in front of or behind the subject.</summary>
    [Fact]
    public void A_caddie_stays_sharp_in_a_close_up()
    {
        EnterMenu(eMENU_MODE.CADDIE);
        LobbyStage.Current!.Zoom(1f);
        pilot.Step(2);
        Camera camera = LobbyStage.Current.Object.Get<Camera>()!;
        Assert.InRange(camera.FocusDistance / Vector3.Distance(camera.Transform.Position, CaddiePosition + 0.45f * Vector3.UnitY), 0.9f,
            1.1f);
    }

    static HashSet<Mesh?> CaddieMeshes =>
        [.. CPetManager.PetOutGameInstance()!.m_sPetObject!.GetAllInChildren<MeshRenderer>().Select(static renderer => renderer.Mesh)];

    [Fact]
    public void Clothes_a_caddie_only_tried_on_come_off_with_the_next_outfit()
    {
        CharacterSlotManager.Instance.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = 1, level = 1 });
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.CADDIE);
        pilot.WaitUntil("the caddies are listed", static () => UICharacterCaddie.Instance != null);
        pilot.WaitSeconds(1f);
        pilot.TapInTurn("OnClickCaddieCostumes");
        HashSet<Mesh?> ownMeshes = CaddieMeshes;
        pilot.TapInTurn("Outfit4");
        HashSet<Mesh?> meshesWithCap = CaddieMeshes;
        pilot.TapInTurn("Outfit3");
        Assert.True(CaddieMeshes.Count > meshesWithCap.Count);
        pilot.TapInTurn("Outfit4");
        Assert.Equal(meshesWithCap, CaddieMeshes);
        Changes.Mark(); // an unrelated change
        pilot.WaitSeconds(0.5f);
        Assert.Equal(meshesWithCap, CaddieMeshes);
        pilot.TapInTurn("Outfit1");
        Assert.Equal(ownMeshes, CaddieMeshes);
    }

    [Fact]
    public void A_player_in_the_picture_booth_stays_there_after_viewing_a_profile()
    {
        CharacterSlotManager.Instance.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P02, rank = 1, level = 1 });
        EnterMenu(eMENU_MODE.CHARACTER_SCREENSHOT);
        pilot.TapInTurn("WithP02");
        (CPet caddie, CPlayerOutGame golfer) = (CPetManager.PetOutGameInstance()!, CPlayerManager.PlayerOutGameInstance()!);
        HashSet<Mesh?> chosenMeshes = CaddieMeshes;
        var otherPlayer = new ProfileView(7, "Orla");
        otherPlayer.Golfers[eCHAR_TYPE.D03] =
            ProfileGolfer.FromServer(new FriendCharacterProfile { charType = eCHAR_TYPE.D03, equipCaddie = (int)eCADDIE_TYPE.P01 });
        UIPopupBase profile = UIWindowManager.Instance!.ShowFriendProfile(otherPlayer)!;
        pilot.WaitSeconds(0.5f);
        Assert.Equal(eCHAR_TYPE.D03, CPlayerManager.PlayerOutGameInstance()!.mCharType);
        profile.OnClose();
        pilot.WaitSeconds(0.5f);
        Assert.Equal((caddie, golfer), (CPetManager.PetOutGameInstance(), CPlayerManager.PlayerOutGameInstance()));
        Assert.Equal(chosenMeshes, CaddieMeshes);
    }

    /// <summary>Imani's hair must be in the picture, too.</summary>
    [Fact]
    public void The_picture_booth_looks_higher_for_taller_golfers()
    {
        Assert.True(GetCameraPosition(eCHAR_TYPE.D03).Y > GetCameraPosition(eCHAR_TYPE.D01).Y);

        static Vector3 GetCameraPosition(eCHAR_TYPE golfer)
        {
            LobbyStage.OpenPhotoBooth(CharacterSlotManager.Instance.MakeDeckInfo(golfer));
            return LobbyStage.Current!.Object.Get<Camera>()!.Transform.Position;
        }
    }

    /// <summary>A player who holds down a bowl feeds the caddie several times a second.</summary>
    [Fact]
    public void A_greeting_caddie_finishes_however_often_it_is_touched()
    {
        CharacterSlotManager.Instance.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = 1, level = 1 });
        EnterMenu(eMENU_MODE.CADDIE);
        var caddiePoint = new Vector2(480f, 430f);
        pilot.Tap(caddiePoint);
        pilot.WaitSeconds(0.5f);
        Assert.Equal(PETANIMATION.PA_INGAME_IDLE04_TOUCH, CPetManager.PetOutGameInstance()!.GetCurAnimation());
        float animationTime = CPetManager.PetOutGameInstance()!.m_sPetObject!.GetInChildren<Animator>()!.Time;
        pilot.Tap(caddiePoint);
        Assert.True(CPetManager.PetOutGameInstance()!.m_sPetObject!.GetInChildren<Animator>()!.Time > animationTime);
    }

    /// <summary>Otherwise, the previous caddie's clothes would be shown when the player comes for another golfer's caddie.</summary>
    [Fact]
    public void A_caddie_stays_in_focus_only_until_the_player_moves_on()
    {
        CharacterSlotManager slotManager = CharacterSlotManager.Instance;
        slotManager.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P02, rank = 1, level = 1 });
        EnterMenu(eMENU_MODE.CADDIE);
        pilot.TapInTurn("CaddieP02", "OnClickShowCaddieStory");
        EnterMenu(eMENU_MODE.CADDIE);
        Assert.Equal(eCADDIE_TYPE.P02, slotManager.CurrentCaddieType);
        EnterMenu(eMENU_MODE.LOBBY);
        Assert.Equal(eCADDIE_TYPE.MAX, slotManager.CurrentCaddieType);
    }

    [Fact]
    public void Food_already_on_the_table_is_not_marked_as_new()
    {
        CharacterSlotManager.Instance.SetCaddieInfo(
            new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = 1, level = 1, skill = [200010101, 0, 0] });
        InventoryManager.Instance.SetServerCaddieFood(new CADDIE_FOOD { itemUniqueId = 7, itemId = 470001, itemCnt = 1 },
            isNew: true, isAdd: false);
        InventoryManager.Instance.ClearNewMark(); // seeing the food in the bag doesn't feed the caddie
        EnterMenu(eMENU_MODE.CADDIE);
        UI_CaddieSlot slot = SceneObject.Find("CaddieP01")!.Get<UI_CaddieSlot>()!;
        Assert.True(slot.m_News.Active);
        pilot.TapInTurn("OnClickCaddieLevelUp");
        Assert.False(slot.m_News.Active);
    }

    [Fact]
    public void The_way_back_leads_from_a_caddies_wardrobe_to_the_caddie()
    {
        CharacterSlotManager.Instance.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = 1, level = 1 });
        EnterMenu(eMENU_MODE.CADDIE);
        pilot.TapInTurn("OnClickCaddieCostumes", "Button - Back");
        Assert.Equal((eMENU_MODE.CADDIE, UICharacterCaddie.STATE.INFO),
            (UIWindowManager.Instance!.CurrentMenu, UICharacterCaddie.Instance!.State));
    }

    /// <summary>The dot in the lobby leads to it.</summary>
    [Fact]
    public void A_dot_marks_a_caddie_that_only_lacks_a_golfer()
    {
        CharacterSlotManager.Instance.SetCaddieInfo(new CADDIE_INFO
        {
            slotIndex = (byte)eCADDIE_TYPE.P02, rank = 1, level = 1, skill = [200010101, 0, 0], equipCharSlot = ServerItemData.NOBODY,
        });
        EnterMenu(eMENU_MODE.CADDIE);
        Assert.Equal(eTickerType.YELLOW, TickerModel.Instance.GetNode("Caddie"));
        Assert.Equal([eCADDIE_TYPE.P02], UICharacterCaddie.Instance!.Object.GetAllInChildren<UI_CaddieSlot>()
            .Where(static slot => slot.m_Alone.m_Dot.Object.Active)
            .Select(static slot => Enum.Parse<eCADDIE_TYPE>(slot.Object.Name["Caddie".Length..])));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_growing_caddie_promises_only_what_the_player_gets(bool hasHat)
    {
        var hat =
            new CADDIE_COSTUME { itemUniqueId = 7, costumeId = 700111, costumeRank = 2, costumeEquipCaddieSlot = SIZE_DEFINE.NOT_EQUIP };
        CharacterSlotManager.Instance.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = 1, level = 10 });
        if (hasHat) InventoryManager.Instance.SetServerCaddieCostumeInfo(hat, isNew: false);
        EnterMenu(eMENU_MODE.CADDIE);
        pilot.TapInTurn("OnClickCaddieEvolution");
        Assert.Equal(CTextData.GetText(hasHat ? "CADDIE_THEN_TRICKS" : "CADDIE_THEN_OUTFIT"),
            UICharacterCaddie.Instance!.Object.GetAllInChildren<UICaddieEvolutionWindow>().Single().m_Then.text);
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_CADDIE_EVOLUTION
        {
            ack = (byte)eACK_CODE.ACK_OK, caddieSlot = (byte)eCADDIE_TYPE.P01, caddieRank = 2, caddieCostumeList = hasHat ? [] : [hat],
        }, Interface.SESSION_TYPE.GAME);
        pilot.WaitUntil("the caddie has grown up", static () => UIWindowManager.Instance!.GetPopup<UICaddieEvolutionResult>() is not null);
        Assert.Equal(!hasHat, UIWindowManager.Instance!.GetPopup<UICaddieEvolutionResult>()!.m_Outfit.Object.Active);
    }

    [Fact]
    public void Each_piece_in_a_caddies_wardrobe_has_its_own_picture()
    {
        CharacterSlotManager.Instance.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = 1, level = 1 });
        EnterMenu(eMENU_MODE.FITTINGROOM_CADDIE);
        Sprite?[] pictures =
            [.. UIWindowManager.Instance!.GetMenu<UI_CaddieCostume>()!.Object.GetAllInChildren<UI_EquipCostume>()
                .Select(static piece => piece.itemImage.Sprite)];
        Assert.True(pictures.Length > 2);
        Assert.Equal(pictures.Length, pictures.Distinct().Count());
    }

    /// <summary>Spade, the keeper, only looks like that caddie.</summary>
    [Fact]
    public void The_keeper_of_the_shed_does_not_wear_the_players_caddie_clothes()
    {
        HashSet<Mesh?> ownMeshes = GetKeeperMeshes();
        InventoryManager.Instance.SetServerCaddieCostumeInfo(
            new CADDIE_COSTUME { itemUniqueId = 7, costumeId = 701211, costumeRank = 2, costumeEquipCaddieSlot = (byte)eCADDIE_TYPE.P12 },
            isNew: false);
        EnterMenu(eMENU_MODE.ALBUM);
        Assert.Equal(ownMeshes, GetKeeperMeshes());

        HashSet<Mesh?> GetKeeperMeshes()
        {
            UIWindowManager.Instance!.RunMenuChange(new MenuChange(eMENU_MODE.WORKSHOP));
            pilot.WaitUntil("the shed opens", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.WORKSHOP);
            pilot.WaitSeconds(1f);
            return CaddieMeshes;
        }
    }

    void EnterMenu(eMENU_MODE menu)
    {
        UIWindowManager.Instance!.EnterMenu(menu);
        pilot.WaitUntil($"{menu} is there", () => UIWindowManager.Instance!.CurrentMenu == menu);
        pilot.WaitSeconds(1f);
    }
}
