using BenchmarkDotNet.Attributes;
using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// A bag with two thousand items: reading it after the login, sorting it, and opening one of its shelves. Each must fit into one frame.
/// </summary>
[ShortRunJob, MemoryDiagnoser]
public class BagBenchmarks
{
    const int ItemCount = 2000;

    static readonly int[] GearIds = [410031, 410041, 410051, 410071, 410032, 410033, 410034];

    UI_Gear gearMenu = null!;

    [GlobalSetup]
    public void OpenGearMenu()
    {
        GameProgram.OpenContent(TextWriter.Null);
        Screen.SetSize(1280, 720);
        DataLoadManager.Instance.LoadData();
        ReadAfterLogin();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")!.Create();
        gearMenu = (UI_Gear)UIWindowManager.Instance!.Show(PathData.UI_PREFAB_PATH, "UI_Gear", null, UIWindowBase.EnumUIWindowType.menu)!;
        Loop.Step(0.03f);
    }

    [Benchmark]
    public bool ReadAfterLogin()
    {
        InventoryManager.Instance.InitHaveItem();
        for (int i = 0; i < ItemCount; i++)
            InventoryManager.Instance.SetServerGearItem(new GEARITEM
            {
                itemUniqueId = i + 1, itemId = GearIds[i % GearIds.Length], itemRank = (byte)(i % 5 + 1),
                equipCharSlot = SIZE_DEFINE.NOT_EQUIP,
                totalAbt = [(short)(i * 7919 % 300), (short)(i % 50), 0, 0, 0],
            }, isNew: false);
        return InventoryManager.Instance.IsInventoryNotification;
    }

    [Benchmark]
    public int SortAll() => InventoryManager.Instance.GetSortedHaveGearList().Count;

    /// <summary>The work when a player chooses a kind, a golfer or the order.</summary>
    [Benchmark]
    public void ShowShelf() => gearMenu.m_GearList.Refresh();
}
