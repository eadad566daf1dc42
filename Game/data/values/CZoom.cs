using System.Numerics;

namespace Plumefrolic;

/// <summary>The camera's distance from the golfer or caddie in each menu.</summary>
public sealed class CZoom : Singleton<CZoom>
{
    readonly Dictionary<eMENU_MODE, float> m_zoomStartOffset = [];
    readonly Dictionary<eMENU_MODE, Vector3> m_zoomRotation = [];
    readonly Dictionary<eMENU_MODE, Vector3> m_zoomInPos = [];
    readonly Dictionary<eMENU_MODE, Vector3> m_zoomOutPos = [];
    readonly Dictionary<eMENU_MODE, TouchMotionOption> m_enableOption = [];
    readonly Dictionary<eCHAR_TYPE, float> m_zoomStartBias = [];
    readonly Dictionary<eCHAR_TYPE, Vector3> m_zoomInBias = [];
    readonly Dictionary<eCHAR_TYPE, Vector3> m_zoomOutBias = [];

    /// <summary>The initial zoom, from 0 (nearest) to 1 (farthest).</summary>
    public IReadOnlyDictionary<eMENU_MODE, float> ZoomStartOffset => m_zoomStartOffset;

    public IReadOnlyDictionary<eMENU_MODE, Vector3> ZoomRotation => m_zoomRotation;

    public IReadOnlyDictionary<eMENU_MODE, Vector3> ZoomInPosition => m_zoomInPos;

    public IReadOnlyDictionary<eMENU_MODE, Vector3> ZoomOutPosition => m_zoomOutPos;

    public IReadOnlyDictionary<eMENU_MODE, TouchMotionOption> EnableOption => m_enableOption;

    public IReadOnlyDictionary<eCHAR_TYPE, float> ZoomStartBias => m_zoomStartBias;

    public IReadOnlyDictionary<eCHAR_TYPE, Vector3> ZoomInBias => m_zoomInBias;

    public IReadOnlyDictionary<eCHAR_TYPE, Vector3> ZoomOutBias => m_zoomOutBias;

    public CARZoomValue ARZoomOffset { get; private set; } = new();

    public void Parse()
    {
        foreach (CZoomValue row in BinaryParser.StartLoadData<CZoomValue>("ZOOM_TABLE_data"))
        {
            m_zoomStartOffset.TryAdd(row.MENU_MODE, row.OFFSET_ZOOM_START);
            m_zoomRotation.TryAdd(row.MENU_MODE, row.ROTATION);
            m_zoomInPos.TryAdd(row.MENU_MODE, row.ZOOM_IN_POSITION);
            m_zoomOutPos.TryAdd(row.MENU_MODE, row.ZOOM_OUT_POSITION);
            m_enableOption.TryAdd(row.MENU_MODE,
                new TouchMotionOption(row.ENABLE_TURN, row.ENABLE_ZOOM, row.ENABLE_MOVESET, row.ENABLE_CADDIE_MOVESET));
        }
        foreach (CZoomBiasValue row in BinaryParser.StartLoadData<CZoomBiasValue>("ZOOM_BIAS_TABLE_data"))
        {
            m_zoomStartBias.TryAdd(row.CHARACTER, row.ZOOM_START_BIAS);
            m_zoomInBias.TryAdd(row.CHARACTER, row.ZOOM_IN_BIAS);
            m_zoomOutBias.TryAdd(row.CHARACTER, row.ZOOM_OUT_BIAS);
        }
        if (BinaryParser.StartLoadData<CARZoomValue>("AR_ZOOM_TABLE_data") is [var limits, ..]) ARZoomOffset = limits;
    }

    /// <summary>A golfer's height relative to the average one, but at least 1.</summary>
    public float GetStature(eCHAR_TYPE golfer) => MathF.Max(1f / m_zoomInBias.GetValueOrDefault(golfer, Vector3.One).Y, 1f);

    /// <summary>The camera angles of a menu; on narrow screens the camera stands less far to the side.</summary>
    public Vector3 GetUIScaledRotation(eMENU_MODE menuMode)
    {
        Vector3 rotation = m_zoomRotation.GetValueOrDefault(menuMode);
        return rotation with { Y = rotation.Y * UIManager.GetUIReferenceScale() };
    }
}
