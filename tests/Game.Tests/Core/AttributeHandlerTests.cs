using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Attributes.Handlers;
using Farshot.Game.Core.Registry;
using Xunit;

namespace Farshot.Game.Tests.Core;

public sealed class AttributeHandlerTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public AttributeHandlerTests() => game.Host.Install(CoreInstaller.Install);

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    [Fact]
    public void Name_plate_follows_the_object_that_is_registered_under_its_id()
    {
        Label text = new();
        SceneObject plate = new("Plate") { Components = { text, new NameAttributeHandler { AttributableId = "Rival", Text = text } } };
        game.World.Open(plate);
        var first = Register("Robin");
        Assert.Equal("Robin", text.Text);
        Register("Marian");
        first.SetValue("Tuck");
        Assert.Equal("Marian", text.Text);

        plate.Active = false;
        var last = Register("Will");
        Assert.Equal("Marian", text.Text);
        plate.Active = true;
        Assert.Equal("Will", text.Text);
        last.SetValue("John");
        Assert.Equal("John", text.Text);

        NameAttribute Register(string name)
        {
            Attributable rival = new();
            NameAttribute attribute = new(name);
            rival.AddAttribute<StaticsTag>(attribute);
            game.Get<DataManager>().SetData<IAttributable>("Rival", rival);
            return attribute;
        }
    }

    [Fact]
    public void Renderer_takes_over_changed_meshes_and_colours()
    {
        MeshRenderer renderer = new();
        RendererAttribute target = new();
        target.SetValue(renderer);
        (MeshAttribute meshes, MaterialAttribute colours) = (new(), new());
        Attributable model = new();
        foreach (var attribute in new IAttribute[] { target, meshes, colours }) model.AddAttribute<StaticsTag>(attribute);
        game.World.Open(new("Model") { Components = { renderer, new MeshAttributeHandler { Attributable = model }, new MaterialAttributeHandler { Attributable = model } } });

        Palette red = new(Color.Parse("#ff0000"));
        colours.SetValue(red);
        Assert.Same(red, renderer.Palette);
        MeshAttribute other = new();
        IReadOnlyList<MeshData> made = [];
        other.SetValue(made);
        meshes.SetInstance(other);
        Assert.Same(made, renderer.Meshes);
    }

    [Fact]
    public void Authored_data_returns_to_its_state_at_the_start_of_a_scene()
    {
        Attributable data = new();
        data.AddAttribute<StaticsTag>(new NameAttribute("Beach"));
        data.AddAttribute<StaticsTag>(new IdAttribute("beach"));
        SceneObject scene = new("Scene") { Components = { new AttributableDataplatesResetter { Attributables = [data] } } };
        game.World.Open(scene);

        data.GetAttribute<StaticsTag, NameAttribute>()!.SetValue("Cliff");
        data.RemoveAttribute<StaticsTag, IdAttribute>();
        data.AddAttribute<DynamicsTag>(new IntAttribute(1, 0, 2));
        scene.Active = false;
        Assert.Equal("Beach", Assert.Single(data.GetAttributes<StaticsTag, IAttribute>().OfType<NameAttribute>()).Value);
        Assert.False(data.ContainAttribute<StaticsTag, IdAttribute>()); // removed attributes stay removed
        Assert.False(data.ContainAttribute<DynamicsTag, IntAttribute>());
    }
}
