using System.Collections;
using System.Text.Json;

namespace Plumefrolic;

/// <summary>Knows whether the servers are closed, according to the delivery network or the platform.</summary>
public sealed class InspectionManager : Singleton<InspectionManager>
{
    const string AllWorlds = "GLOBAL-2";
    const float WAIT_VEXA_RESPONSE_TIME = 5f;

    Dictionary<string, DataInspection> _inspectionMap = [];

    /// <param name="actions">The banners to show meanwhile.</param>
    public sealed record DataInspection(bool inProgress, IReadOnlyList<ActionInfo>? actions = null);

    /// <param name="imgPath">The name of a banner's image, without the language suffix.</param>
    /// <param name="linkUrl">The banner's link; empty for none.</param>
    public sealed record ActionInfo(string imgPath, string linkUrl = "");

    static IReadOnlyList<AuthV4.AuthV4MaintenanceInfo> Notices => Vexa.Instance?.m_AuthV4MaintenanceInfoList ?? [];

    public bool CurrentProgress => GetInspection() is { inProgress: true } || Notices.Count > 0;

    /// <param name="worldKey">Empty for all of them together.</param>
    public DataInspection? GetInspection(string worldKey = "") => _inspectionMap.GetValueOrDefault(worldKey == "" ? AllWorlds : worldKey);

    /// <summary>Downloads which worlds there are, and which are closed.</summary>
    public IEnumerator DownloadActionInfo()
    {
        _inspectionMap = [];
        return DownloadJsonInfo<DataInspection>(DeliveryPaths.Inspection, worlds => _inspectionMap = worlds);
    }

    /// <summary>Updates the maintenance state from all sources.</summary>
    public IEnumerator RefreshInspectionProgress()
    {
        if (_inspectionMap.Count > 0) yield return DownloadJsonInfo<bool>(DeliveryPaths.InspectionProgress, BindProgressInfo);
        if (Vexa.Instance is not { } platform) yield break;
        platform.CheckVexaMaintenance();
        double end = Clock.RealTime + WAIT_VEXA_RESPONSE_TIME;
        while (platform.m_bCheckingVexaMaintenance && Clock.RealTime < end) yield return null;
    }

    void BindProgressInfo(Dictionary<string, bool> worldStates)
    {
        foreach ((string world, bool inProgress) in worldStates)
            if (_inspectionMap.TryGetValue(world, out DataInspection? inspection))
                _inspectionMap[world] = inspection with { inProgress = inProgress };
    }

    /// <summary>The random number at the end prevents cached answers.</summary>
    static IEnumerator DownloadJsonInfo<T>(string file, Action<Dictionary<string, T>> onResponse) =>
        DeliveryClient.WaitForResult(
            DeliveryClient.GetText($"{AssetBundleDownloader.CDN_PATCH_URL}{file}?p={Random.Shared.Next(1000000, 9000000)}"),
            text => onResponse(JsonSerializer.Deserialize<Dictionary<string, T>>(text) ?? []));

    /// <summary>Tells the player why the servers are closed. The game then ends.</summary>
    public void ShowInspection()
    {
        IReadOnlyList<AuthV4.AuthV4MaintenanceInfo> notices = Notices.Count > 0 ? Notices
            : [new() { title = CTextData.GetText("MAINTENANCE_POPUP_3"), message = CTextData.GetText("MAINTENANCE_POPUP_4") }];
        foreach (AuthV4.AuthV4MaintenanceInfo notice in notices) UIWindowManager.Instance?.ShowPopupCheckNotice(notice);
    }
}
