using System.Xml;

namespace Plumefrolic;

/// <summary>Knows which devices are too weak for the full graphics.</summary>
public sealed class DeviceModelMgr : Singleton<DeviceModelMgr>
{
    const string List = "Resource/GAMEDATA/ModelList";

    readonly List<stModel> mModelList = [];

    /// <summary>A listed device and its screen size.</summary>
    public sealed record stModel(string ModelName, int Width, int Height);

    protected override void OnInstance()
    {
        foreach (XmlElement row in new XMLDoc(List).SelectNodes("/db/AndroidModel_Set/Device_Info"))
            mModelList.Add(new stModel(row.GetAttribute("Name"), XMLUtil.TryParse<int>(row.GetAttribute("Width")),
                XMLUtil.TryParse<int>(row.GetAttribute("Height"))));
    }

    public bool isLowPower() => getModelInfo() is not null;

    /// <summary>Null if this device isn't listed.</summary>
    public stModel? getModelInfo() =>
        mModelList.Find(static model => model.ModelName.Equals(LoginData.GetDeviceModel(), StringComparison.OrdinalIgnoreCase));
}
