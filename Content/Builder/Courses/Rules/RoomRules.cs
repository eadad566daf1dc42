namespace Plumefrolic.Content;

/// <summary>Nothing stands or lies where something else belongs.</summary>
sealed class RoomRules(HoleGround ground, HoleFaults faults)
{
    readonly HoleFile hole = ground.File;

    public void Check()
    {
        CheckFairways();
        CheckGreen();
        CheckBunkers();
        for (int i = 0; i < hole.Trees.Length; i++) CheckTree(hole.Trees[i], $"trees[{i}]");
        for (int i = 0; i < ground.Paths.Count; i++) CheckPath(ground.Paths[i], $"paths[{i}]");
        for (int i = 0; i < hole.Props.Length; i++) CheckProp(hole.Props[i], $"props[{i}]");
    }

    void CheckFairways()
    {
        for (int i = 0; i < ground.Fairways.Count; i++)
        {
            foreach (Spot point in ground.Fairways[i].Points)
            {
                double width = point.Extra!.Value;
                faults.Need(ground.Bounds.Distance(point.X, point.Z) < -width - 6, $"fairways[{i}]", $"the fairway is too near to the bounds at {point}");
                faults.Need(ground.Water(point.X, point.Z) > width + 1, $"fairways[{i}]", $"the fairway touches water at {point}");
            }
        }
    }

    void CheckGreen()
    {
        for (int i = 0; i < ground.GreenEdge.Points.Length; i += 4)
        {
            Spot edge = ground.GreenEdge.Points[i];
            bool free = ground.Water(edge.X, edge.Z) > 3.5 && ground.Bunker(edge.X, edge.Z) > 1.2 && ground.Bounds.Distance(edge.X, edge.Z) < -8;
            faults.Need(free, "green.edge", $"the green touches sand, water or the bounds at {edge}");
        }
    }

    void CheckBunkers()
    {
        for (int i = 0; i < ground.Bunkers.Count; i++)
            foreach (Spot edge in ground.Bunkers[i].Points)
                faults.Need(ground.Water(edge.X, edge.Z) > 3 && ground.Tee(edge.X, edge.Z) > 6, $"bunkers[{i}]", $"the sand touches water or a tee at {edge}");
    }

    void CheckTree(HoleFile.SingleTree tree, string entry)
    {
        (double x, double z, double crown) = (tree.X, tree.Z, TreeKind.All[tree.Kind].Crown * tree.Size);
        bool free = ground.Water(x, z) > 1 && ground.Bunker(x, z) > 1.5 && ground.Path(x, z) > 0.8 && ground.Green(x, z) > 3 + crown && ground.Tee(x, z) > 3 + crown;
        bool landmark = tree.Size > 2;
        faults.Need(free && (landmark || ground.Fairway(x, z) > crown - 1), entry, $"the {tree.Kind} at {new Spot(x, z)} stands in the way");
    }

    void CheckPath(Band path, string entry)
    {
        foreach (Spot point in path.Points)
        {
            (double x, double z, _) = point;
            faults.Need(ground.Water(x, z) > 0 || IsOnBridge(point), entry, $"the path leads into water at {point}");
            bool free = ground.Bunker(x, z) > 1.5 && ground.Green(x, z) > 3 && ground.Fairway(x, z) > 1.5 && ground.Tee(x, z) > 2;
            faults.Need(free, entry, $"the path touches sand or mown grass at {point}");
        }
    }

    bool IsOnBridge(Spot point)
    {
        const double Near = 4;
        foreach (HoleFile.Prop prop in hole.Props)
            for (int i = 0; prop.Is == "bridge" && i + 1 < prop.Line!.Length; i++)
                if (Nearest.To(point.X, point.Z, prop.Line[i], prop.Line[i + 1]).Squared < Near * Near) return true;
        return false;
    }

    void CheckProp(HoleFile.Prop prop, string entry)
    {
        if (prop.Is is "bridge" or "jetty" or "stairs") return;
        double room = Math.Min(HolePlanting.Room.GetValueOrDefault(prop.Is, 1), 9) * prop.Size;
        foreach ((double x, double z, _) in prop.At is { } at ? [at] : Curve.Through(prop.Line!, closed: false, 4))
        {
            if (prop.Is is "boat" or "lilies")
            {
                faults.Need(ground.Water(x, z) < -1.5, entry, $"the {prop.Is} at {new Spot(x, z)} is ashore");
                continue;
            }
            bool free = ground.Fairway(x, z) > room && ground.Green(x, z) > room + 2 && ground.Bunker(x, z) > room * 0.5 && ground.Tee(x, z) > room;
            faults.Need(free && (prop.Is == "rock" || ground.Water(x, z) > 1), entry, $"the {prop.Is} at {new Spot(x, z)} stands in the way");
        }
    }
}
