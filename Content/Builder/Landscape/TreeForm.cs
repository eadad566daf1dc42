namespace Plumefrolic.Content;

/// <summary>The rough measures of a tree at size 1, for its shadow.</summary>
readonly record struct TreeForm(float Radius, float CrownMiddle, float CrownHalfHeight)
{
    public static TreeForm Of(string kind)
    {
        (float middle, float half) = kind switch
        {
            "round" => (5.9f, 3f),
            "blossom" => (4.1f, 2f),
            "poplar" => (6f, 5.8f),
            "pine" => (5.8f, 5.5f),
            "umbrella" => (7.4f, 1.7f),
            "bush" => (0.6f, 0.7f),
            "linden" => (5.5f, 2.8f),
            "fir" => (5.8f, 5.5f),
            "larch" => (6.6f, 6.2f),
            "willow" => (4.8f, 3.6f),
            "topiary" => (2.9f, 2.3f),
            "moonbell" => (4.5f, 1.1f),
            "bamboo" => (5.6f, 4.6f),
            "gorse" => (0.8f, 0.9f),
            "maple" => (9.6f, 2.8f),
            "berry" => (3.2f, 1.6f),
            _ => throw new InvalidDataException($"unknown tree '{kind}'"),
        };
        return new TreeForm((float)TreeKind.All[kind].Crown, middle, half);
    }
}
