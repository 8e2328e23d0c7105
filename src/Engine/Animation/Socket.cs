namespace Farshot.Engine.Animation;

/// <summary>Attaches its object to a joint of the figure that is its parent: a weapon in a hand, a hit zone on a head.</summary>
public sealed class Socket : Component
{
    private Figure? figure;

    public string Joint { get; set; } = "";

    protected override void OnEnable()
    {
        figure = Object.Parent?.Get<Figure>() ?? throw new InvalidOperationException($"{this} hangs on no figure.");
        figure.Add(this);
        Follow(figure);
    }

    protected override void OnDisable() => figure?.Remove(this);

    internal void Follow(Figure figure)
    {
        if (figure.Pose is not { } pose || pose.Skeleton.Find(Joint) is not (>= 0 and var joint)) return;
        var place = pose.InFigure(joint);
        Transform.Position = place.Position;
        Transform.Rotation = place.Rotation;
    }
}
