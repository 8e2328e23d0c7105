using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Xunit;

namespace Farshot.Game.Tests.Core;

public sealed class AttributeHandlerTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public AttributeHandlerTests() => game.Host.Install(CoreInstaller.Install);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_sign_shows_the_name_of_whoever_is_registered_at_the_time()
    {
        var registry = game.Host.Services.Get<DataManager>();
        Label label = new();
        SceneObject sign = new("Sign") { Components = { new Placement(), label, new NameAttributeHandler { AttributableId = "Champion" } } };
        game.Open(sign);
        var robin = Register("Robin");
        Assert.Equal("Robin", label.Text);
        robin.SetValue("Robina");
        Assert.Equal("Robina", label.Text);

        var mara = Register("Mara");
        robin.SetValue("Robin");
        Assert.Equal("Mara", label.Text);
        sign.Active = false;
        mara.SetValue("Maren");
        Assert.Equal("Mara", label.Text);
        sign.Active = true;
        Assert.Equal("Maren", label.Text);

        sign.Destroy();
        game.Step();
        Register("Nobody");
        Assert.Equal("Maren", label.Text);
        Assert.Empty(game.Errors);

        NameAttribute Register(string called)
        {
            Attributable person = new();
            NameAttribute name = new(called);
            person.AddAttribute<StaticsTag>(name);
            registry.SetData<IAttributable>("Champion", person);
            return name;
        }
    }

    [Fact]
    public void Shared_data_is_after_a_scene_as_it_was_before()
    {
        Attributable shared = new();
        IdAttribute id = new("bow");
        shared.AddAttribute<StaticsTag>(new NameAttribute("Bow"));
        shared.AddAttribute<StaticsTag>(id);
        shared.AddAttribute<StaticsTag>(new DurationAttribute(4));
        var scene = game.Open(new("Scene") { Components = { new AttributableDataplatesResetter { Attributables = [shared] } } });
        shared.GetAttribute<StaticsTag, NameAttribute>()!.SetValue("Broken bow");
        id.SetValue("broken");
        shared.RemoveAttribute<StaticsTag, DurationAttribute>();
        shared.AddAttribute<StaticsTag>(new FloatAttribute(9));
        shared.AddAttribute<EffectsTag, ChangedEffectAttribute>();
        scene.Destroy();
        game.Step();
        Assert.Equal(["Bow", "bow"], shared.GetAttributes<StaticsTag, StringAttribute>().Select(static text => text.Value));
        Assert.Equal(2, shared.Attributes.All(typeof(StaticsTag)).Count);
        Assert.Empty(shared.Attributes.All(typeof(EffectsTag)));
    }
}
