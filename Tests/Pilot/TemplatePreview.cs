/*
 * Sets up just enough of the game to show one prefab by name, then photographs it and measures
 * what its frames cost. Run loads the data, creates the engine object and the UI root, fills in
 * the sample state, and only then opens the screen, since the sample metadata is read from those
 * managers. A prefab with a window component is opened through the window manager with metadata;
 * another one is simply placed under the menu root. Measure runs after the picture, once at rest
 * and once more if the screen has a scrolling list.
 */
using System.Diagnostics;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Takes a picture of a single screen, so that its author sees it at once, without playing up to it. Windows get sample data for everything
/// that they can show.
/// </summary>
static class TemplatePreview
{
    /// <summary>The time until all opening animations have ended, in seconds.</summary>
    const float OpeningSeconds = 1f;

    /// <summary>The number of measured frames. A screen at rest should leave no garbage.</summary>
    const int MeasuredFrames = 90;

    /// <summary>
    /// The result serves as an exit code: 1 if the prefab is missing or the pilot has gathered
    /// errors by the end, otherwise 0. The name is the prefab's name without its path, and parts of
    /// it also select sample values.
    /// </summary>
    public static int Run(string name, PilotOptions options)
    {
        // The window is opened whatever the caller asked for, while a picture folder given by the
        // caller is kept.
        options = options with { OpensWindow = true, PictureFolder = options.PictureFolder ?? "pictures" };
        // Created first because the data folder comes from it, and disposed on both ways out of
        // the method.
        using var pilot = new GamePilot(options, Console.WriteLine);
        AppFolders.Data = pilot.DataFolder; // some screens remember what was seen
        DataLoadManager.Instance.LoadData();
        new SceneObject(nameof(CEngine)).Add<CEngine>(); // golfers get their putting distance from it
        // The code below takes UIWindowManager.Instance as present, so the UI root is created
        // before it is used.
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")!.Create();
        SampleData.SetUpGame();
        TesterSamples.SetUpGame();
        // Has to happen before the window is shown, because CreateMetadata asks CGacha for its
        // item type and event.
        if (name.Contains("Costume")) CGacha.Instance.m_GachaType = eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT; // as in the tailor's shop
        UIRect root = UIWindowManager.Instance!.GetRoot(UIWindowBase.EnumUIWindowType.menu);
        SceneObject backdrop = SceneObject.CreateWithRect("Backdrop", root);
        backdrop.Rect.Fill();
        backdrop.Add<TextureImage>().Texture = LoadBackdrop();

        if (ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + name) is not { } template)
        {
            pilot.Print($"There is no template {name}.");
            return 1;
        }
        // This first copy shows whether the prefab is a window. If it has no UIWindowBase, the
        // copy itself is the screen that gets filled and photographed.
        SceneObject screen = template.Create(root);
        if (screen.Get<UIWindowBase>() is { } window)
        {
            // The trial copy was made without metadata, so it gives way to one opened by the
            // window manager. Only its type is still needed, to choose the layer.
            screen.Destroy();
            UIWindowBase.EnumUIWindowType layer =
                window is UIMenuBase ? UIWindowBase.EnumUIWindowType.menu : UIWindowBase.EnumUIWindowType.menuPopup;
            // A window with its own text gets null, a team match screen gets its match, and the
            // others get the common set. From here on, screen is the object that the window
            // manager made.
            screen = UIWindowManager.Instance.Show(PathData.UI_PREFAB_PATH, name,
                HasOwnText(name) ? null : TeamMatchSamples.FindMetadata(name) ?? CreateMetadata(name), layer)!.Object;
        }
        // Samples are filled in after opening, as they are put into the objects of the finished
        // screen.
        SampleData.Fill(screen);
        TesterSamples.Fill(screen);
        pilot.WaitSeconds(OpeningSeconds);
        UIWindowManager.Instance.CloseMessageBoxes(); // some screens report that there is no server
        // Draws once more, so that the closed message boxes are gone from the picture.
        pilot.DrawFrames(1);
        pilot.TakePicture(name);
        Measure(pilot, "at rest", static () => { });
        // Scrolling is measured apart from rest, because moving a list can cost work that a still
        // screen doesn't show.
        if (screen.GetInChildren<InfinityScrollView>() is not null)
            Measure(pilot, "while its lists scroll", () => SampleData.Scroll(screen));
        return pilot.Errors.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// Calls onFrame before each drawn frame and prints averages for time and memory. The number of
    /// draw calls is no average: it is read once, after the last frame.
    /// </summary>
    static void Measure(GamePilot pilot, string occasion, Action onFrame)
    {
        // This counter only grows, even when garbage is collected, so the difference is everything
        // that this thread allocated. Allocations on other threads are not in it.
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (int i = 0; i < MeasuredFrames; i++)
        {
            onFrame();
            pilot.DrawFrames(1);
        }
        // Taken before the report is formatted, so that its text isn't counted. The division drops
        // the remainder: fewer than 90 bytes over the whole run show as 0, and 900 show as 10.
        long bytes = (GC.GetAllocatedBytesForCurrentThread() - bytesBefore) / MeasuredFrames;
        pilot.Print($"{occasion}: {UICanvases.DrawCalls} draw calls, {watch.Elapsed.TotalMilliseconds / MeasuredFrames:0.0} ms and {bytes} bytes a frame");
    }

    /// <summary>Whether a window has its own text. Without a question, this one says that all content has arrived.</summary>
    static bool HasOwnText(string name) => name == "UIPopupDownload";

    /// <summary>
    /// One set serves many windows, each of which looks up its own keys. All entries are built on
    /// every call, so a lookup that throws, such as First on an empty list, stops the preview of
    /// every window that uses this set. Suffixes and casts fix the type of a value (240L is a long,
    /// 3u a uint) and should survive a change of the number. Where windows share a key but need
    /// different values, the name decides: "SkillCard" selects cards instead of drivers, and a name
    /// ending in "CupInFlag" gets an empty itemList.
    /// </summary>
    static Metadata CreateMetadata(string name) => new()
    {
        { "serverIndex", name.Contains("SkillCard") ? SampleData.WornCard : SampleData.WornDriver },
        { "baseServerIndex", name.Contains("SkillCard") ? SampleData.WornCard : SampleData.WornDriver },
        { "matServerIndex", name.Contains("SkillCard") ? SampleData.SpareCard : SampleData.SpareDriver },
        { "BASE_GEAR_INDEX", SampleData.SpareDriver },
        { "SERVER_ID", SampleData.WornDriver },
        { "gearIndex", SampleData.WornDriver },
        { "ENABLE_BTN", UI_PopupGearInfo.EquipButton },
        { "TICKET_TYPE", eTICKET_TYPE.GEAR_GRADE_BONUS_RESET },
        { "charType", eCHAR_TYPE.D02 },
        { "placeType", eCAMPUS_PLACE.CAFE },
        { "IS_WARNING", true },
        { "DESTROY_LIST", (IReadOnlyList<GearDestroyData>)[ItemManager.Instance.GetGearDestroyData(ITEM_TYPE.WOOD, 4, 14)!] },
        { "GEARPIECE_LIST", (IReadOnlyList<ITEM_INFO>)[.. SampleData.Rewards.Take(4)] },
        { "count", 640 },
        { "id", 411051 },
        { "costumes", (IReadOnlyList<ItemData>)[.. Enumerable.Range(510061, 4).Select(ItemManager.Instance.GetItem)] },
        { "cost", 240L },
        { nameof(GEARITEM), SampleData.CreateGear(24, 411051, levels: 0) },
        { "STATCARD_REWARD_LIST", (IReadOnlyList<ITEM_INFO>)[SampleData.Rewards[4]] },
        { "title", "Leave the round?" },
        { "titleTextKey", "GENERAL_GUIDE" },
        { "message", "Your score on this hole is lost.\nHoles 1 to 6 stay saved." },
        { "messageTextKey", "Your score on this hole is lost.\nHoles 1 to 6 stay saved." },
        { "text", "Club changed to 7 iron" },
        { "OKButtonMsgTextKey", "800040" },
        { "CancelButtonMsgTextKey", "800040" },
        { "rejectAction", (Action)(static () => { }) },
        { "closetime", 9f },
        { "isTopAlign", true },
        { "selectPackageId", name.Contains("Normal") ? 495021 : 495001 },
        { "take", (Action<SelectPackageData>)(static _ => { }) },
        { "reward", BirdiePassDataManager.Instance.GetRewards(eBIRDIE_PASS_REWARD_TYPE.FREE).LastOrDefault() },
        { "GameMode", eTOTAL_GAME_MODE.MATCH },
        { "REWARD_INFO", MatchModeManager.Instance.GetSeasonRewardData(eMATCH_GRADE.GOLD) },
        { "REWARD_TYPE", eMATCH_REWARD_TYPE.SEASON },
        { "REWARD_LIST", SampleData.Rewards },
        { "IS_MONEY_EFFECT", true },
        { "table_idx", SampleData.SpareCostume },
        { "profile", SampleData.Profile },
        { "feedIndex", eNEWS_CATEGORY.CHIP_IN },
        { "offer", new BuyOffer(eITEM_TYPE.SPEND, 12, eITEM_TYPE.GOLD,
            0) { InitialAmount = 12, CanChangeAmount = true, Buy = static _ => { } } },
        { "notice", new GameNotice(1, "The clubhouse closes for an hour at midnight. Rounds under way will be kept, and so will the cake.",
            DateTime.MaxValue) },
        { "prizes", new BoxPrizes(CCashShop.Instance.GetShopItems(eITEM_TAB.BOX_PREMIUM).First().m_itemImgDesc, SampleData.Rewards) },
        { "chances",
            (IReadOnlyList<BoxChance>)[.. SampleData.Rewards.Select(
                static (reward, i) => new BoxChance((eITEM_TYPE)reward.itemType, reward.itemId, reward.itemCount, i + 1f))] },
        { "season", SampleData.SeasonBoxes },
        { "ITEM_TYPE", CGacha.Instance.GetGachaItemType() },
        { "GROUP_ID", CGacha.Instance.GetGachaEvent()!.m_eventItemGroup },
        { "cashShopItemData", name.EndsWith("_Grade") ? CCashShop.Instance.GetShopItemFromRewardType(eITEM_TYPE.GRADEUP)
            : name.EndsWith("_Monthly") ? CCashShop.Instance.GetShopItemFromRewardType(eITEM_TYPE.PERIOD)
            : CCashShop.Instance.GetShopItems(eITEM_TAB.PACKAGE_BENEFIT).First() },
        { nameof(ConditionPackageData), SampleData.EarnedOffer },
        { nameof(CCashShopItemData), CCashShop.Instance.GetShopItems(eITEM_TAB.PRODUCT_CASH).First() },
        { "picture", "food-basket" },
        { "itemList", name.EndsWith("CupInFlag") ? [] : SampleData.Rewards },
        { "flagCount", 1 },
        { "setInfo", ItemManager.Instance.GetGearSetItemData(1)! },
        { "setData", (IReadOnlyList<ItemData>)[.. ItemManager.Instance.GetGearSetItems(1).Values] },
        { "caddieType", eCADDIE_TYPE.P03 },
        { "CADDIE", eCADDIE_TYPE.P03 },
        { "shopData", CCashShop.Instance.GetShopItems(eITEM_TAB.SET).First(static offer => offer.m_itemPage == eSHOP_PAGE.COSTUME) },
        { "EmoticonOpenData", EmoticonManager.Instance.GetAllEmoticonSlot(eCHAR_TYPE.D01).First(static slot => slot.openPrice > 0) },
        { "BUY", (Action)(static () => { }) },
        { "course", TrainingManager.Instance.CourseOpenInfoDic.Values.Last() },
        { "currencyValue", 400 },
        { "curLv", 25u },
        { nameof(CSkill), CSkillData.Instance.GetSkill(SKILL.DRAWSHOT) },
        { nameof(CCompetitionRankInfo), new CCompetitionRankInfo { rank = 4, tourScore = -6, birdPoint = 212 } },
        { "SetActId", 1003u },
        { "Character", eCHAR_TYPE.D02 },
        { "rewardItem", SampleData.Rewards[2] },
        { "chapter", 3u },
        { "rewardItemList", GameReward.Instance.GetRewardSymbolGroupDataList(3) },
        { "rewardDesc", CTextData.GetTextFormat("STORY_PRESENTS", 2, 3) },
        { "TutorialAct", StoryManager.Instance.tutorialActList[0] },
    };

    /// <summary>A course on a bright day, which is behind most screens.</summary>
    static Texture LoadBackdrop()
    {
        using Stream stream = typeof(TemplatePreview).Assembly.GetManifestResourceStream("backdrop.jpg")!;
        // The texture is made from a byte array, so the embedded picture is first copied into
        // memory as a whole.
        using var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        // ToArray returns just the bytes written, without the spare capacity of the stream's
        // buffer.
        return Texture.FromFile("backdrop", bytes.ToArray());
    }
}
