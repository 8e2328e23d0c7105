using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.UI;

namespace Farshot.Game.Features.Onboarding;

/// <summary>Attaches the anchors of the menu's lessons to their landmarks.</summary>
public sealed class LessonGuide(Landmarks landmarks, TutorialManager tutorials, EventsManager events) : IInitialize
{
    public void Initialize()
    {
        landmarks.Found += Prepare;
        events.Subscribe<GiftReceivedEvent>(() => tutorials.CompleteSequence("Store")); // the player has found it without the lesson
    }

    private void Prepare(Landmark place)
    {
        foreach (var lesson in Lessons.All)
        {
            if (lesson.Start == place.Name)
            {
                TutorialStepConditionAnchor start = new()
                {
                    Id = lesson.StartStep,
                    Condition = lesson.When(),
                    NeedsLobby = place.Name.StartsWith("Tab."),
                };
                place.Object.Add(start);
                place.Object.Require<Interactable>().OnPointerClick += () =>
                {
                    if (start.IsWaiting) tutorials.CompleteSequence(lesson.Id); // the player has found it without the lesson
                };
            }
            for (var number = 0; number < lesson.Words.Count; number++)
            {
                var (where, text) = lesson.Words[number];
                if (where != place.Name) continue;
                place.Object.Add(new TutorialStepInteractableAnchor
                {
                    Id = lesson.StepOf(number),
                    Interactable = place.Object.Require<Interactable>(),
                    Behaviors = [new TutorialStepLesson(place.Object, text, lesson.Id)],
                });
            }
        }
    }
}
